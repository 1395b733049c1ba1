namespace Lampway.Desktop.Tests;

public sealed class SheetsTests : WorldTest, IDisposable
{
    const int Side = 256;

    readonly List<MemoryTexture> _textures = [];
    readonly PagesAhead _ahead = new() { PixelsPerUnit = 1 };
    readonly Sheets<MemoryTexture> _sheets;

    public SheetsTests() => _sheets = new Sheets<MemoryTexture>(NewTexture, _ahead, Side, Side);

    int TexturesAlive => _textures.Count(texture => !texture.IsDisposed);

    [Test]
    public void However_many_pages_come_and_go_each_frame_finds_its_own_whole_on_one_sheet()
    {
        var random = new Random(1);
        var pages = Enumerable.Range(1, 400).Select(number => Plain(random.Next(1, 50), random.Next(1, 50), (uint)number)).ToList();
        for (var first = 0; first < 390; first += 3)
            AssertWhole(pages.GetRange(first, 10));
        Assert.That(_textures, Has.Count.EqualTo(1), "A full sheet should be reused, and no other added");
        Assert.That(_textures[0].Writes, Is.InRange(400, 500), "Only a full sheet should be cleared; otherwise pages are written again and again");
    }

    [Test]
    public void On_a_full_sheet_what_is_long_unused_gives_way_and_the_rest_stays()
    {
        var pages = Enumerable.Range(1, 14).Select(number => Plain(78, 78, (uint)number)).ToList();
        AssertWhole(pages[..9]);
        for (var frame = 0; frame <= Sheets<MemoryTexture>.FramesSafe; frame++)
            _sheets.Prepare([new Batch(pages[8], Look.Normal, 0, 1)], World);

        AssertWhole([.. pages[8..], pages[0]]);

        Assert.That(_textures.Select(texture => texture.Writes), Is.EqualTo([14]));
    }

    [Test]
    public void A_frame_that_needs_more_than_a_sheet_gets_more_and_keeps_them()
    {
        var pages = Enumerable.Range(1, 20).Select(number => Plain(78, 78, (uint)number)).ToList();
        AssertWhole(pages[..9]);
        AssertWhole(pages);

        Assert.That((_textures.Count, TexturesAlive), Is.EqualTo((3, 3)));
        var batches = pages.Select(page => new Batch(page, Look.Glow, 0, 1)).ToArray();
        Assert.That(GarbageOf(() => _sheets.Prepare(batches, World)), Is.Zero);
        Assert.That(_textures.Sum(texture => texture.Writes), Is.EqualTo(20));
    }

    [Test]
    public void Two_small_pages_that_fit_no_sheet_together_do_not_drive_each_other_out()
    {
        var lying = Plain(250, 10, 1);
        var standing = Plain(10, 250, 2);
        AssertWhole([lying]);
        AssertWhole([lying, standing]);
    }

    [Test]
    public void A_large_page_has_its_own_texture_until_it_is_long_unused()
    {
        var ground = Plain(300, 20, 1);
        var unit = Plain(8, 8, 2);
        for (var i = 0; i < 2; i++)
        {
            AssertWhole([ground, unit]);
            Assert.That(TexturesAlive, Is.EqualTo(2));
            for (var frame = 0; frame <= Sheets<MemoryTexture>.FramesKept; frame++)
                _sheets.Prepare([new Batch(unit, Look.Normal, 0, 1)], World);
            Assert.That(TexturesAlive, Is.EqualTo(1));
        }
    }

    [Test]
    public void What_a_rehearsal_shows_lies_ready_before_it_is_drawn()
    {
        var title = Plain(8, 8, 1);
        var small = Plain(20, 20, 2);
        var ground = Plain(300, 20, 3);
        AssertWhole([title]);
        new Node("camera").Add<Camera>();
        foreach (var page in (Page[])[title, small, ground])
            new Node("shown").Add<Sprite>().picture = new Picture("", page, new Rect(default, new(page.Width, page.Height)), new(page.Width, page.Height), default);

        _ahead.Note(World);
        _ahead.Note(World);
        Assert.That(SpinWait.SpinUntil(() => { _sheets.PlaceAhead(Files); return _textures.Sum(texture => texture.Writes) == 3; }, Hung.After), "The pages weren't placed in advance");

        AssertWhole([title, small, ground]);
        Assert.That(_textures.Select(texture => texture.Writes), Is.EqualTo([2, 1]));
    }

    // Half-transparent red, premultiplied, written as 0xAABBGGRR.
    [TestCase(Look.Normal, 0x80000080u)]
    [TestCase(Look.Grey, 0x80262626u)]
    [TestCase(Look.Solid, 0x80808080u)]
    public void A_look_changes_the_colours_and_keeps_the_shape(Look look, uint expected) =>
        Assert.That(new PagePixels(new PageCopy(Plain(3, 5, 0x80000080), look, Halvings: 1), Files).Pixels, Is.All.EqualTo(expected));

    [TestCase(1, 0x40201008u)]
    [TestCase(2, 0x10080402u)]
    public void A_halved_page_holds_the_mean_of_what_it_covers(int halvings, uint first)
    {
        var page = Plain(4, 4, 0);
        BitConverter.GetBytes(0xFF804020).CopyTo(page.Pixels!, (1 * 4 + 1) * 4);

        _sheets.Prepare([new Batch(page, Look.Normal, 0, 1, halvings)], World);
        var slot = _sheets.Slots[0];
        Assert.That((slot.Texture.Pixels[(int)slot.Corner.Y, (int)slot.Corner.X], slot.Scale), Is.EqualTo((first, 1f / (1 << halvings))));
    }

    [Test]
    public void A_missing_image_is_reported_once_and_left_clear()
    {
        Batch[] batches = [new(new Page(8, 8, "built/pictures/lost.png"), Look.Normal, 0, 1)];
        _sheets.Prepare(batches, World);
        _sheets.Prepare(batches, World);

        ExpectReport("built/pictures/lost.png");
        Assert.That(_textures.Single().Pixels, Is.All.Zero);
    }

    public void Dispose() => _sheets.Dispose();

    MemoryTexture NewTexture(int width, int height)
    {
        _textures.Add(new MemoryTexture(width, height));
        return _textures[^1];
    }

    static Page Plain(int width, int height, uint color) =>
        new(width, height, null, [.. Enumerable.Repeat(color, width * height).SelectMany(BitConverter.GetBytes)]);

    /// <summary>Draws a frame with these pages, and checks that each lies in its slot with its own rim round it.</summary>
    void AssertWhole(List<Page> pages)
    {
        _sheets.Prepare([.. pages.Select(page => new Batch(page, Look.Normal, 0, 1))], World);
        Assert.That(_sheets.Slots.Length, Is.EqualTo(pages.Count));
        foreach (var (page, slot) in pages.Zip(_sheets.Slots.ToArray()))
        {
            var found = from y in Enumerable.Range((int)slot.Corner.Y - PageCopy.Rim, page.Height + 2 * PageCopy.Rim)
                        from x in Enumerable.Range((int)slot.Corner.X - PageCopy.Rim, page.Width + 2 * PageCopy.Rim)
                        select slot.Texture.Pixels[y, x];
            Assert.That(found.Distinct(), Is.EqualTo(new[] { BitConverter.ToUInt32(page.Pixels) }));
            Assert.That(slot.Texture.IsDisposed, Is.False);
        }
    }

    sealed class MemoryTexture(int width, int height) : ISheetTexture
    {
        public uint[,] Pixels { get; } = new uint[height, width];
        public int Writes { get; private set; }
        public bool IsDisposed { get; private set; }

        public void Write(int x, int y, PagePixels pixels)
        {
            Writes++;
            for (var i = 0; i < pixels.Pixels.Length; i++)
                Pixels[y + i / pixels.Width, x + i % pixels.Width] = pixels.Pixels[i];
        }

        public void Dispose() => IsDisposed = true;
    }
}
