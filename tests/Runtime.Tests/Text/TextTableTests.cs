namespace Runtime.Tests;

public class TextTableTests
{
    [TestCase("a,plain \"as is\"", "plain \"as is\"")]
    [TestCase("a,\"one, \"\"two\"\"\"\r\n\r\nb,x", "one, \"two\"")]
    [TestCase("a,one\\ntwo", "one\ntwo")]
    [TestCase("a,\"one\r\ntwo\"", "one\ntwo")]
    [TestCase("a,", "")]
    public void Reads_quotes_and_line_breaks(string rows, string text) => Assert.That(Read("key,text\n" + rows).Find("a"), Is.EqualTo(text));

    [TestCase("a,b", "(1): the first line")]
    [TestCase("key,text\na,\"one\nb,two", "(2): a quote is never closed")]
    [TestCase("key,text\na,\"one\" two", "(2): the text goes on")]
    public void What_cannot_be_read_names_file_and_line(string csv, string mistake) =>
        Assert.That(() => Read(csv), Throws.TypeOf<ContentException>().With.Message.StartsWith("text/en.csv" + mistake));

    [TestCase("a,\"one\ntwo\"\n\nb,one, two\nc,three", "(5): a row is")]
    [TestCase(",one\nc,three", "(2): a row is")]
    [TestCase("a,one\na,two\nc,three", "(3): 'a' stands in line 2")]
    public void A_wrong_row_is_noted_and_the_rest_is_read(string rows, string mistake)
    {
        var table = Read("key,text\n" + rows);

        Assert.That(table.Mistakes.Single().Message, Does.StartWith("text/en.csv" + mistake));
        Assert.That(table.Find("c"), Is.EqualTo("three"));
    }

    static TextTable Read(string csv) => TextTable.Of(ContentFiles.None().With(("text/en.csv", csv)), "en")!;
}
