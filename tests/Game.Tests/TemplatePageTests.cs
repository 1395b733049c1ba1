using System.Text.RegularExpressions;

namespace Lampway.Tests;

/// <summary>Tests the examples in docs/templates.md by adding them to the game's own files.</summary>
public partial class TemplatePageTests : GameTest
{
    static readonly (string Path, string Text)[] Examples = [.. Example
        .Matches(File.ReadAllText(Path.Combine(Startup.Files.OnDisk("")!, "..", "docs", "templates.md")))
        .Select(match => (match.Groups["path"].Value, match.Groups["text"].Value))];

    protected override ContentFiles Files { get; } = Startup.Files.With([.. Examples, ("screens/user.xml", "<object><Canvas /><priceline amount='50' /></object>")]);

    [GeneratedRegex(@"^<!-- (?<path>\S+\.xml) -->(?<text>.*?)^```", RegexOptions.Multiline | RegexOptions.Singleline)]
    private static partial Regex Example { get; }

    [TestCase("TeaBreakScene")]
    [TestCase("user")]
    [TestCase("Bullets/bullet_41")]
    public void An_example_loads(string name) => Assert.That(World.Content.Mistakes(name), Is.Empty);
}
