/*
 * Draws small scenes into a window that isn't shown and checks the colour of single pixels. Begin
 * opens the window and adds a camera that sees heights from -1 to 1 on black; Square, Group and
 * Put then build the scene. Front draws a picture of 64 by 64 and names the colour at one point,
 * so a world unit is 32 pixels, the origin is at (32, 32) and y counts downwards. Tests that need
 * exact values read the pixels of the window or of a texture themselves.
 */
namespace Tests;

/// <summary>Coloured squares, drawn unseen, and what colour the picture has in their middle.</summary>
public class PictureTests
{
    /// <summary>
    /// A single white pixel: stretched over a sprite and multiplied by its colour, it gives a plain
    /// area.
    /// </summary>
    static readonly Texture white = new(1, 1, [255, 255, 255, 255]);

    [SetUp]
    public void Begin()
    {
        World.Begin();
        Assert.That(Window.Open("Tests", isSeen: false));
        var camera = new SceneObject("camera");
        camera.Add(new Camera { orthographicSize = 1, background = Color.Black });
        Scenes.Active.Add(camera);
    }

    /// <summary>
    /// The name chooses the colour, and any name but "red" and "green" gives blue. The square is 1
    /// unit wide around its origin, so unmoved it covers the pixels from 16 to 48 both ways.
    /// </summary>
    static SceneObject Square(string name, Transform under = null, int order = 0, int layer = SortingLayer.Default, float z = 0)
    {
        var square = new SceneObject(name);
        var color = name switch
        {
            "red" => new Color(1, 0, 0),
            "green" => new(0, 1, 0),
            _ => new Color(0, 0, 1),
        };
        square.Add(
            new SpriteRenderer
            {
                sprite = Sprite.Of(white, new(-0.5f, -0.5f, 1, 1)),
                color = color,
                order = order,
                sortingLayer = layer,
            }
        );
        Put(square, under, z);
        return square;
    }

    static SceneObject Group(Transform under = null, int order = 0, int layer = SortingLayer.Default, float z = 0)
    {
        var group = new SceneObject("group");
        group.Add(new SortingGroup { order = order, sortingLayer = layer });
        Put(group, under, z);
        return group;
    }

    /// <summary>
    /// With a parent, z and the origin count from that parent, because the thing doesn't keep its
    /// place in the world. Without one it goes straight into the active scene.
    /// </summary>
    static void Put(SceneObject thing, Transform under, float z)
    {
        thing.transform.localPosition = new(0, 0, z);
        if (under is null)
            Scenes.Active.Add(thing);
        else
            thing.transform.SetParent(under, keepPlace: false);
    }

    /// <summary>
    /// Draws anew at each call, so a change made just before is seen without a tick. A channel
    /// counts only above 128: a colour at a fifth of its strength over black gives 51 and is
    /// "nothing".
    /// </summary>
    static string Front(int x = 32, int y = 32)
    {
        var picture = Window.Read(64, 64);
        var pixel = picture.GetPixel(x, y);
        return pixel.Red > 128 ? "red"
            : pixel.Green > 128 ? "green"
            : pixel.Blue > 128 ? "blue"
            : "nothing";
    }

    [Test]
    public void Set_pixels_show_where_they_were_set_and_leave_the_others_alone()
    {
        // The sprite fills the picture, so each of the 8 by 8 pixels of the sheet covers 8 by 8
        // pixels of the picture.
        using var sheet = new Texture(8, 8, new Color(1, 0, 0));
        var thing = Square("blue").Get<SpriteRenderer>();
        (thing.sprite, thing.color) = (Sprite.Of(sheet, new(-1, -1, 2, 2)), Color.White);
        // Draws once before the change, so that the new pixels must also reach a texture that is
        // already in use.
        Assert.That(Front(52, 12), Is.EqualTo("red"));

        // SetPixel counts y from the bottom, the picture from the top. Picture point (52, 12) is
        // in column 6 and row 1 from the top, which is row 6 from the bottom.
        sheet.SetPixel(6, 6, new(0, 1, 0));
        sheet.SetPixel(5, 4, new(0, 0, 1));
        sheet.Apply();
        // The last two points lie on pixels that weren't set and must have stayed red.
        Assert.That((Front(52, 12), Front(44, 28), Front(44, 12), Front(12, 52)), Is.EqualTo(("green", "blue", "red", "red")));
    }

    [Test]
    public void A_sprite_gives_its_pixels_before_and_after_they_went_to_the_card([Values] bool isDrawn)
    {
        // The bytes start with the top row, so red is above blue.
        using var redOverBlue = new Texture(1, 2, [255, 0, 0, 255, 0, 0, 255, 255]);
        var sprite = Square("red").Get<SpriteRenderer>().sprite = Sprite.Of(redOverBlue, new(0, 0, 0.04f, 0.1f));
        if (isDrawn)
            Front();
        var copy = sprite.ReadPixels();
        // There are 100 pixels to a unit, so 0.04 by 0.1 units become 4 by 10 pixels. Row 0 of the
        // copy is the bottom one and therefore blue.
        Assert.That(
            (copy.width, copy.height, copy.GetPixel(3, 0), copy.GetPixel(0, 9)),
            Is.EqualTo((4, 10, new Color(0, 0, 1), new Color(1, 0, 0)))
        );
    }

    [Test]
    public void A_camera_with_a_target_draws_its_layers_there_and_not_into_the_window()
    {
        var group = Group();
        // Only the red square is on the layer that the second camera draws; the green one lies
        // over it in the window.
        Square("red", group.transform).Layer = Layers.Water;
        Square("green", group.transform);
        using var target = new Texture(16, 16);
        Group()
            .Add(
                new Camera
                {
                    orthographicSize = 1,
                    depth = 1,
                    cullingMask = 1 << Layers.Water,
                    targetTexture = target,
                }
            );
        // The second camera has the greater depth, but must leave its red square in its texture
        // and not put it over the window's picture.
        Assert.That(Front(), Is.EqualTo("green"));
        Assert.That(target.Read().GetPixel(8, 8), Is.EqualTo(new Pixel(255, 0, 0)));
    }

    [Test]
    public void Strokes_and_stamps_stay_on_a_texture_until_it_is_cleared()
    {
        using var paper = new Texture(20, 10);
        paper.Clear(new(0, 0, 1));
        Color red = new(1, 0, 0),
            faint = new(0, 1, 0, 0.2f);
        // Places on the paper go from 0 to 1. The red quad covers the lower left quarter, and the
        // faint green one then covers everything.
        paper.DrawQuads([.. Square(0, 0, 0.5f, red), .. Square(0, 0, 1, faint)]); // both from the bottom left
        using var stamp = new Texture(2, 1, [0, 255, 0, 255, 0, 0, 0, 0]);
        paper.DrawQuads(Square(0.5f, 0.5f, 0.5f, Color.White), stamp);

        var picture = paper.Read();
        // A fifth of green over red leaves 255 * 0.8 = 204 of the red and adds 255 * 0.2 = 51 of
        // green. Row 8 of 10 is near the bottom, as rows are read from the top.
        Assert.That(picture.GetPixel(2, 8), Is.EqualTo(new Pixel(204, 51, 0)), "red under a little green");
        Assert.That(picture.GetPixel(2, 2), Is.EqualTo(new Pixel(0, 51, 204)));
        Assert.That(picture.GetPixel(11, 1), Is.EqualTo(new Pixel(0, 255, 0)), "the stamp's left half");
        // The stamp covers the upper right quarter, columns 10 to 19. From column 15 on its pixels
        // are transparent, so what was drawn before must show.
        Assert.That(picture.GetPixel(19, 1), Is.EqualTo(new Pixel(0, 51, 204)), "its clear half");
        paper.Clear(Color.Clear);
        Assert.That(paper.Read().GetPixel(2, 8).Alpha, Is.Zero);

        // Corners run from the top left clockwise. The texture's y is 0 at the top while the
        // paper's y grows upwards, so the upper corners get 0 and the image stands upright.
        static Corner[] Square(float x, float y, float size, Color color) =>
            [
                new(new(x, y + size), color, new(0, 0)),
                new(new(x + size, y + size), color, new(1, 0)),
                new(new(x + size, y), color, new(1, 1)),
                new(new(x, y), color, new(0, 1)),
            ];
    }

    class Shy : Component
    {
        /// <summary>
        /// Collects all messages since the start, so the expected texts grow from check to check
        /// and an extra message shows up as well.
        /// </summary>
        public string told = "";

        protected override void CameIntoView() => told += "seen ";

        protected override void LeftView() => told += "unseen ";
    }

    [Test]
    public void A_thing_hears_when_it_comes_into_view_and_when_it_leaves()
    {
        var thing = Square("red");
        var shy = thing.Add(new Shy());
        Expect("seen ");
        thing.transform.Place = new(2.4f, 0); // its edge is just outside
        Expect("seen unseen ");
        // Back in view, but switched off before the next tick, so nothing may be told. The
        // square's left edge is at 1.7 now and was at 1.9 before; the side of the view lies
        // between the two.
        thing.transform.Place = new(2.2f, 0);
        thing.Get<SpriteRenderer>().enabled = false;
        Expect("seen unseen ");
        thing.Get<SpriteRenderer>().enabled = true;
        Expect("seen unseen seen ");
        thing.SetActive(false);
        Expect("seen unseen seen unseen ");

        // Two ticks pass before the texts are compared, so a message may come in either of them,
        // but not twice.
        void Expect(string told)
        {
            World.Current.Tick();
            World.Current.Tick();
            Assert.That(shy.told, Is.EqualTo(told));
        }
    }

    [Test]
    public void Layer_comes_before_order_order_before_depth_and_the_younger_wins_a_tie()
    {
        var red = Square("red");
        var green = Square("green");
        Assert.That(Front(), Is.EqualTo("green"));
        // From here on, each change brings the square that is behind to the front by a stronger
        // rule: first depth, then order, then layer.
        red.transform.localPosition = new(0, 0, -1);
        Assert.That(Front(), Is.EqualTo("red"), "the smaller z is nearer");
        green.Get<SpriteRenderer>().order = 1;
        Assert.That(Front(), Is.EqualTo("green"));
        red.Get<SpriteRenderer>().sortingLayer = SortingLayer.Interactive;
        Assert.That(Front(), Is.EqualTo("red"));
        green.Get<SpriteRenderer>().sortingLayer = SortingLayer.Draggable;
        Assert.That(Front(), Is.EqualTo("green"));
    }

    [Test]
    public void A_line_has_its_width_its_round_caps_and_the_colour_of_its_property()
    {
        var thing = new SceneObject("line");
        var line = thing.Add(new LineRenderer { startWidth = 0.5f, endWidth = 0.5f });
        Put(thing, null, 0);
        line.SetPositions(new(-0.5f, 0), new(0, 0), new(0.5f, 0));
        line.SetColor(Material.MainColor, new(0, 1, 0));
        // The width of 0.5 is 8 pixels to each side of row 32, so row 26 is inside and row 22 is
        // not. The ends are at columns 16 and 48, and the caps add up to 8 more, which takes in
        // columns 10 and 53.
        Assert.That(new[] { Front(32, 26), Front(53, 32), Front(10, 32) }, Has.All.EqualTo("green"));
        // Point (55, 25) is 7 to the right of the end and 7 above it, about 9.9 away. A square cap
        // would cover it, a round one of radius 8 doesn't.
        Assert.That(new[] { Front(32, 22), Front(55, 25) }, Has.All.EqualTo("nothing"));
    }

    [Test]
    public void Size_and_lean_change_a_sprite_that_was_drawn_before()
    {
        var red = Square("red").Get<SpriteRenderer>();
        // Row 4 is at a height of about 0.87, above a square that ends at 0.5. This also draws the
        // sprite once, before its size changes.
        Assert.That(Front(32, 4), Is.EqualTo("nothing"));
        red.size = new(0.4f, 2);
        Assert.That((Front(32, 4), Front(46, 4)), Is.EqualTo(("red", "nothing")));
        // Leaning moves the upper part to the right: near the top, column 32 is left free and
        // column 46 is covered.
        red.SetFloat(Material.Lean, 0.5f);
        Assert.That((Front(32, 4), Front(46, 4)), Is.EqualTo(("nothing", "red")));
    }

    [Test]
    public void A_plain_colour_lets_through_what_lies_behind_it()
    {
        Square("red");
        var veil = new SceneObject("veil");
        veil.Add(new Canvas());
        veil.Add(new Area { sizeDelta = new(9999) });
        // At a fifth of its strength the blue leaves 204 of the red below, which Front still calls
        // red. Drawn opaque, it would be "blue".
        veil.Add(new Image { color = new(0, 0, 1, 0.2f) });
        Scenes.Active.Add(veil);
        Assert.That(Front(), Is.EqualTo("red"));
    }

    [Test]
    public void A_group_stands_as_one_among_outsiders()
    {
        // The order of a thing inside a group counts only within that group. The red square's -100
        // thus can't put it behind green, for outer stands there with 5 against 4.
        var outer = Group(order: 5);
        var inner = Group(outer.transform, order: 1);
        var red = Square("red", inner.transform, order: -100);
        Square("green", order: 4, z: -50);
        Assert.That(Front(), Is.EqualTo("red"), "only the outermost group is compared with outsiders");
        var blue = Square("blue", outer.transform);
        Assert.That(Front(), Is.EqualTo("red"), "inside, the inner group is compared with its neighbours");

        // Now red and blue are direct neighbours in the outer group, with -100 against 0.
        inner.Get<SortingGroup>().enabled = false;
        Assert.That(Front(), Is.EqualTo("blue"), "without it each counts for itself");
        // With no group left, the orders -100, 0 and 4 are compared directly and green has the
        // highest.
        outer.Get<SortingGroup>().enabled = false;
        Assert.That(Front(), Is.EqualTo("green"));
        outer.Get<SortingGroup>().enabled = inner.Get<SortingGroup>().enabled = true;
        Assert.That(Front(), Is.EqualTo("red"));

        red.transform.SetParent(null);
        // Red alone is at -100 again, while blue is still carried in front of green by the outer
        // group.
        Assert.That(Front(), Is.EqualTo("blue"), "who leaves the group, stands for himself");
        red.transform.SetParent(inner.transform);
        Assert.That(Front(), Is.EqualTo("red"));
        outer.SetActive(false);
        Assert.That(Front(), Is.EqualTo("green"));
    }

    [Test]
    public void Shows_what_moves_fades_or_goes_at_once()
    {
        var table = Group();
        var red = Square("red", table.transform);
        Assert.That(Front(), Is.EqualTo("red"));
        table.transform.localPosition = new(100, 0, 0);
        Assert.That(Front(), Is.EqualTo("nothing"));
        // The group is 1 to the right, so the square begins at column 48 and covers column 60.
        // Moving the square back by 1 inside the group then brings it to the middle.
        table.transform.localPosition = new(1, 0, 0);
        Assert.That(Front(60), Is.EqualTo("red"));
        red.transform.localPosition = new(-1, 0, 0);
        Assert.That(Front(), Is.EqualTo("red"));
        red.Get<SpriteRenderer>().color = new(1, 0, 0, 0.2f);
        Assert.That(Front(), Is.EqualTo("nothing"));
        red.Get<SpriteRenderer>().color = new(0, 1, 0);
        Assert.That(Front(), Is.EqualTo("green"));
        // Destroy needs a tick before the picture is read.
        red.Destroy();
        World.Current.Tick();
        Assert.That(Front(), Is.EqualTo("nothing"));
    }

    [Test]
    public void Points_lead_from_the_screen_into_the_world_and_back()
    {
        var camera = Camera.Main;
        // This is half the height of the view. With the camera at the same height, the lower edge
        // of the view lies at y = 0.
        camera.orthographicSize = 3.84f;
        camera.transform.localPosition = new(7, 3.84f, -10);
        // The camera uses the middle half of the screen's width, from a quarter to three quarters.
        // The middle column stays the same, so the bottom centre of the screen still leads to (7,
        // 0), but the aspect is halved.
        camera.viewport = new(0.25f, 0, 0.5f, 1);
        Assert.That(camera.aspect, Is.EqualTo(0.5f * Screen.Width / Screen.Height).Within(1e-5f));
        Assert.That(Vector2.Distance(camera.ToWorld(new(Screen.Width / 2f, 0)), new(7, 0)), Is.LessThan(1e-4f));
        Assert.That(Vector2.Distance(camera.ToScreen(camera.ToWorld(new(3, 5))), new(3, 5)), Is.LessThan(1e-3f));
    }

    /// <summary>
    /// Lets a test draw straight into the batch. The measured area covers the camera's full height,
    /// from -1 to 1.
    /// </summary>
    class Paint : Renderer
    {
        public Action<Batch> draw;

        protected override Rect Measure() => new(-1, -1, 2, 2);

        protected override void Draw(Batch batch) => draw(batch);
    }

    [Test]
    public void Draws_triangles_light_and_what_lies_inside_a_frame()
    {
        var red = new Color(1, 0, 0);
        Square("blue");
        var paint = new SceneObject("paint");
        paint.Add(
            new Paint
            {
                draw = batch =>
                {
                    Corner[] corners = [new(new(-1, -1), red, default), new(new(0, -1), red, default), new(new(-1, 0), red, default)];
                    batch.Mesh(null, Matrix3x2.Identity, corners, [0, 1, 2]);
                    // Only the strip from x = 0.5 to 1 may be painted, so the green quad, which is
                    // as large as the view, must appear there alone.
                    batch.Clip(new(0.5f, -1, 0.5f, 2));
                    batch.Quad(white, Matrix3x2.Identity, new(-1, -1, 2, 2), default, Vector2.One, new(0, 1, 0));
                    // The frame and the additive mode stay set until they are changed, so the
                    // frame is opened again before the next quad and the mode is put back at the
                    // end.
                    batch.Clip(batch.Seen);
                    batch.isAdditive = true;
                    batch.Quad(white, Matrix3x2.Identity, new(-0.2f, -0.2f, 0.4f, 0.4f), default, Vector2.One, red);
                    batch.isAdditive = false;
                },
            }
        );
        // The smaller z puts the painting in front of the blue square.
        Put(paint, null, -1);

        var picture = Window.Read(64, 64);
        Assert.That(picture.GetPixel(4, 60), Is.EqualTo(new Pixel(255, 0, 0)), "the triangle's corner, bottom left");
        Assert.That(picture.GetPixel(28, 60), Is.EqualTo(new Pixel(0, 0, 0)), "beyond its long side");
        Assert.That(picture.GetPixel(60, 4), Is.EqualTo(new Pixel(0, 255, 0)), "inside the frame");
        Assert.That(picture.GetPixel(44, 32), Is.EqualTo(new Pixel(0, 0, 255)), "outside the frame");
        // Added light keeps what is below it: red 255 and blue 255 together, where a normal quad
        // would have left plain red.
        Assert.That(picture.GetPixel(32, 32), Is.EqualTo(new Pixel(255, 0, 255)), "red light on blue");
    }

    [Test]
    public void Of_a_group_only_what_lies_inside_its_frame_is_seen()
    {
        Square("blue").transform.localScale = new(2, 2, 1);
        var shaft = new SceneObject("shaft");
        // A rectangle is given as left, bottom, width and height, so this frame reaches from -0.4
        // to 0 in x and from -0.4 to 0.4 in y.
        var frame = shaft.Add(new SortingGroup { order = 1, clip = new(-0.4f, -0.4f, 0.4f, 0.8f) });
        Put(shaft, null, 0);
        var inner = new SceneObject("inner");
        // Frames of nested groups work together. This one lets through only y from 0 to 1, so red
        // remains between -0.4 and 0 in x and between 0 and 0.4 in y.
        inner.Add(new SortingGroup { clip = new(-1, 0, 2, 1) });
        Put(inner, shaft.transform, 0);
        Square("red", inner.transform);
        var after = Square("green", order: 2);
        after.transform.localPosition = new(0.9f, 0, 0);

        // Left and above, below, to the right of the frame, and what is drawn after it.
        Assert.That((Front(26, 26), Front(26, 38), Front(38, 26), Front(60, 32)), Is.EqualTo(("red", "blue", "blue", "green")));
        // An empty frame means no frame. Red now shows to the right as well, but below the middle
        // the inner frame still hides it.
        frame.clip = default;
        Assert.That((Front(26, 26), Front(26, 38), Front(38, 26)), Is.EqualTo(("red", "blue", "red")));
    }

    [Test]
    public void A_photograph_shows_a_part_of_the_world_or_one_thing_alone()
    {
        var house = Group(order: 3);
        var red = Square("red", house.transform);
        Square("green", house.transform, order: 1).transform.localPosition = new(0.5f, 0, 0);
        Square("blue", order: 5).transform.localPosition = new(0, 0.5f, 0);
        using var picture = new Texture(20, 10);

        // A window onto the red square and what covers it, twice as wide as high.
        picture.Photograph(new(-0.5f, -0.5f, 2, 1));
        // The texture has 10 pixels to a unit. The four points lie at the upper left, where blue
        // covers red, at the lower left on red, then on green, and beyond green's end at x = 1,
        // where nothing is.
        Assert.That(Colours(picture), Is.EqualTo("blue, red, green, nothing"));
        // With one thing chosen, its neighbours and what covers it are left out, and the
        // background shows around it at half strength.
        picture.Photograph(new(-0.5f, -0.5f, 2, 1), only: red, background: new(0, 0, 1, 0.5f));
        Assert.That(Colours(picture), Is.EqualTo("red, red, half blue, half blue"));

        static string Colours(Texture of)
        {
            var pixels = of.Read();
            return string.Join(
                ", ",
                from at in new[] { (2, 2), (2, 8), (12, 8), (18, 8) }
                let pixel = pixels.GetPixel(at.Item1, at.Item2)
                select pixel.Alpha == 0
                    ? "nothing"
                    : (pixel.Alpha == 255 ? "" : "half ")
                        + (
                            pixel.Red > 128 ? "red"
                            : pixel.Green > 128 ? "green"
                            : "blue"
                        )
            );
        }
    }

    [Test]
    public void Packed_pages_come_back_pixel_by_pixel()
    {
        const int Width = 40,
            Height = 150;
        var chance = new Random(1);
        // One of the colours is wholly transparent, so alpha has to survive the packing too.
        byte[][] colours =
        [
            [255, 0, 0, 255],
            [0, 0, 255, 255],
            [0, 0, 0, 0],
        ];
        var pixels = new List<byte[]>();
        while (pixels.Count < Width * Height) // calm stretches, rows that go on downwards, and noise
            pixels.AddRange(
                chance.Next(3) switch
                {
                    0 => Enumerable.Repeat(colours[chance.Next(3)], chance.Next(1, 90)),
                    1 when pixels.Count > Width => pixels.GetRange(pixels.Count - Width, chance.Next(1, Width)),
                    _ => [colours[chance.Next(3)]],
                }
            );
        // The last stretch may run past the end, so the surplus is cut off before the pixels
        // become a row of bytes.
        byte[] page = [.. pixels.Take(Width * Height).SelectMany(pixel => pixel)];

        var path = Path.Combine(Storage.Temporary, "noise.pages");
        PageFile.Write(path, "", [(Width, Height, page)], []);
        var noise = new SceneObject("noise");
        // The sprite is as many units large as the page has pixels, and the photograph takes the
        // same area at the same size. Each pixel thus falls on exactly one, and the bytes can be
        // compared without tolerance.
        noise.Add(new SpriteRenderer { sprite = Sprite.Of(PageFile.Read(path).pages[0], new(0, 0, Width, Height)) });
        Scenes.Active.Add(noise);
        using var picture = new Texture(Width, Height);
        picture.Photograph(new(0, 0, Width, Height));
        var read = picture.Read();
        Assert.That(read.Bytes, Is.EqualTo(page));
    }

    class Broken : Renderer
    {
        protected override Rect Measure() => new(-1, -1, 2, 2);

        protected override void Draw(Batch batch) => throw new InvalidOperationException("on purpose");
    }

    [Test]
    public void One_broken_thing_leaves_the_others_in_the_picture()
    {
        var broken = new SceneObject("broken");
        broken.Add(new Broken());
        Scenes.Active.Add(broken);
        Square("red");
        // Has to exist before the picture is drawn, for that is when the error is reported.
        using var errors = new LogTexts();
        // The broken thing was added first. Its exception must neither reach the caller nor keep
        // the red square from being drawn.
        Assert.That(Front(), Is.EqualTo("red"));
        Assert.That(errors, Has.Some.Contains("on purpose"));
    }

    [TestCase(0, "green")]
    [TestCase(90, "green")]
    [TestCase(200, "green")]
    public void What_is_half_full_stays_level(float turn, string below)
    {
        var glass = Square(below);
        glass.transform.localRotation = turn;
        glass.Get<SpriteRenderer>().fill = 0.5f;
        // Row 28 is just above the middle and row 36 just below it. Whichever way the glass is
        // turned, the lower half in the world is the full one.
        Assert.That((Front(y: 28), Front(y: 36)), Is.EqualTo(("nothing", below)));
    }

    [Test]
    public void A_camera_takes_a_photograph_of_what_it_sees_and_nothing_else()
    {
        Square("red");
        var eye = new SceneObject("eye");
        Scenes.Active.Add(eye);
        var photograph = new ModuleCameraCapture(
            eye.Add(
                new Camera
                {
                    enabled = false,
                    orthographicSize = 1,
                    background = Color.Clear,
                }
            )
        ).Capture(64, 64, 0.5f);
        // Added after the capture, so it must not be in the photograph. Later it serves as the
        // ground behind it.
        Square("green");
        // 64 pixels at 100 to a unit make 0.64 units, centred on the origin.
        Assert.That(photograph.box, Is.EqualTo(new Rect(-0.32f, -0.32f, 0.64f, 0.64f)));

        var frame = new SceneObject("frame");
        frame.Add(new SpriteRenderer { sprite = photograph, order = 9 });
        frame.transform.localScale = new(2, 2, 1);
        Scenes.Active.Add(frame);
        // Doubled, the photograph is 1.28 units wide and covers columns 12 to 52, and the red in
        // it about 22 to 42. Column 16 lies on its clear border, where the green square shows
        // through.
        Assert.That((Front(), Front(x: 16)), Is.EqualTo(("red", "green")), "the square is half as wide as the photograph");
    }
}
