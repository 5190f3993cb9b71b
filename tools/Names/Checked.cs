using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

/// <summary>Says what is wrong with which picture, in the form that builds show as an error of that file.</summary>
public sealed class BrokenPicture(string message) : Exception(message);

/// <summary>Our drawings are written by hand; what the renderer would quietly leave out is refused here.</summary>
static class Checked
{
    public static Drawing Read(string file, HashSet<string> palette)
    {
        var svg = File.ReadAllText(file);
        XElement root;
        try
        {
            root = XDocument.Parse(svg, LoadOptions.SetLineInfo).Root;
        }
        catch (XmlException e)
        {
            throw new BrokenPicture($"{file}({e.LineNumber},{e.LinePosition}): error : {e.Message}");
        }

        var ids = root.Descendants().Attributes("id").Select(id => $"url(#{id.Value})").ToHashSet();
        foreach (var element in root.DescendantsAndSelf())
        {
            if (element.Name.LocalName is not ("svg" or "path" or "rect" or "circle" or "ellipse" or "defs" or "radialGradient" or "stop"))
                throw Wrong(element, $"<{element.Name.LocalName}> is not used in our drawings");
            foreach (var attribute in element.Attributes())
                if (!IsGood(attribute.Name.LocalName, attribute.Value))
                    throw Wrong(
                        attribute,
                        $"{attribute.Name.LocalName}=\"{attribute.Value}\" {(attribute.Value.StartsWith('#') ? "is not a colour of palette.json" : "can't be read")}"
                    );
        }

        var edges = ((string)root.Attribute("viewBox") ?? "")
            .Split(' ')
            .Select(n => IsNumber(n) ? float.Parse(n, CultureInfo.InvariantCulture) : -1)
            .ToArray();
        if (edges.Length != 4 || edges[2] <= 0 || edges[3] <= 0)
            throw Wrong(root, "viewBox must hold left, top, width and height");
        return Drawing.Ours(svg);

        bool IsGood(string name, string value) =>
            name switch
            {
                "fill" or "stroke" or "stop-color" => value == "none" || palette.Contains(value) || ids.Contains(value),
                "x" or "y" or "width" or "height" or "cx" or "cy" or "r" or "rx" or "ry" or "stroke-width" => IsNumber(value),
                "d" => IsPath(value),
                _ => true,
            };

        BrokenPicture Wrong(IXmlLineInfo at, string text) => new($"{file}({at.LineNumber},{at.LinePosition}): error : {text}.");
    }

    static bool IsNumber(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out _);

    static bool IsPath(string text)
    {
        using var path = SKPath.ParseSvgPathData(text);
        return path != null;
    }
}
