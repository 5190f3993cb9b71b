using System.Diagnostics;
using System.Globalization;
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
var gallery = new Gallery(args[0], args[1]);
Directory.CreateDirectory(args[2]);
var clock = Stopwatch.StartNew();
Parallel.ForEach(Directory.GetFiles(args[3], "*.txt"), file =>
{
    var t = clock.ElapsedMilliseconds;
    var path = $"{args[2]}/{Path.GetFileNameWithoutExtension(file)}{PageFile.Ending}";
    Sheet.Make(path, "?", gallery, File.ReadLines(file).Select(l => l.Split(' ', 2)).Select(l => (l[1], float.Parse(l[0]))));
    Console.WriteLine($"{Path.GetFileNameWithoutExtension(file)} {clock.ElapsedMilliseconds - t} ms {new FileInfo(path).Length / 1e6:0.00} MB");
});
Console.WriteLine(clock.ElapsedMilliseconds);
