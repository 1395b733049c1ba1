namespace Lampway;

/// <summary>Shows the same texts in every language, with a card for each.</summary>
public class LanguagesPage : Component
{
    public Node card = null!;

    public override void Created()
    {
        List<Text> texts = [];
        foreach (var code in Languages.Codes)
        {
            card.Copy(Node).GetAll(texts);
            texts.ForEach(text => text.language = code);
        }
    }
}
