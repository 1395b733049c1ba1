/*
 * Turns each list file into one job: planning reads all lines into pictures and joins their
 * recipes, and the job then paints them onto one page. A picture takes its parts from Stack, while
 * the words before the colon choose its scale and how it is centred, joined or stretched.
 */
namespace Bake.Art;

/// <summary>Bakes the lists in <c>art/pictures</c>: each of their lines becomes a picture named <c>LIST/NAME</c>.</summary>
static class PictureLists
{
    const string Folder = "art/pictures/", Ending = ".txt";

    public static IEnumerable<Job> Plan(ContentFiles files) => files.List(Folder, Ending).Select(path => PlanList(files, path));

    static Job PlanList(ContentFiles files, string path)
    {
        var list = path[Folder.Length..^Ending.Length];
        var pictures = files.Lines(path).EachNamedOnce().Select(line => new ListedPicture(line, files)).ToList();
        return new Job($"pictures/{list}", string.Join('\n', pictures.Select(picture => picture.Recipe)), output =>
        {
            var page = new PageWriter(new SourceLine(path, 1, []));
            foreach (var picture in pictures)
                page.Add($"{list}/{picture.Name}", picture.Paint(), stretches: picture.Stretches, rim: picture.Rim);
            page.Write(output, list);
        });
    }

    sealed class ListedPicture(SourceLine line, ContentFiles files)
    {
        /// <summary>
        /// These words must match those read below, or Stack.Read would refuse them as unknown
        /// colours.
        /// </summary>
        readonly Stack _stack = Stack.Read(line, files, "scale=", "stretch", "joined", "centred");
        readonly float _scale = line.Positive(line.Option("scale") ?? "1");

        public string Name => line[0];
        public bool Stretches => Says("stretch");
        /// <summary>
        /// The rim is as many pixels wide as one unit at scale 1.
        /// </summary>
        public int Rim => Says("joined") ? (int)PageWriter.UsualDensity : 0;
        public string Recipe => $"{line} {_stack.Recipe}";

        public Cutout Paint()
        {
            var cutout = _stack.PaintWithShadow(_scale * PageWriter.UsualDensity);
            if (Stretches && !cutout.Trimmed().SurroundsPivot)
                throw line.Mistake("a picture with 'stretch' must surround the point 0,0, where it stretches");
            return Says("centred") ? cutout.Centred() : cutout;
        }

        /// <summary>
        /// Looks just between the name and the colon, so a part called "joined" sets nothing.
        /// </summary>
        bool Says(string word) => line.Words.Skip(1).TakeWhile(it => it != ":").Contains(word);
    }
}
