namespace Lampway;

/// <summary>Creates all steps of the tutorial, and finds one by its number.</summary>
public static class TutorialFactory
{
    static readonly PerWorld<Dictionary<int, TutorialBase>> Steps = new(() => All.ToDictionary(step => step.tutorialId));

    static IEnumerable<TutorialBase> All =>
    [
        new TutorialStep0(), new TutorialStep1(), new TutorialStep2(), new TutorialStep3(), new TutorialStep4(), new TutorialStep5(), new TutorialStep6(),
        new TutorialStep7(), new TutorialStep8(), new TutorialStep9(), new TutorialStep10(), new TutorialStep11(), new TutorialStep12(), new TutorialStep13(),
        new TutorialStep14(), new TutorialStep15(), new TutorialStep16(), new TutorialStep17(), new TutorialStep18(), new TutorialStep19(), new TutorialStep20(),
        new TutorialStep21(), new TutorialStep22(), new TutorialStep23(), new TutorialStep24(), new TutorialStep25(), new TutorialStep26(), new TutorialStep27(),
        new TutorialStep28(), new TutorialStep29(), new TutorialStep30(), new TutorialStep31(), new TutorialStep32(), new TutorialStep33(), new TutorialStep34(),
        new TutorialStep35(), new TutorialStep36(), new TutorialStep37(), new TutorialStep38(), new TutorialStep39(), new TutorialStep40(), new TutorialStep41(),
        new TutorialStep42(), new TutorialStep43(), new TutorialStep44(), new TutorialStep45(),
    ];

    public static TutorialBase? GetTutorial(int tutorialId) => Steps.Value.GetValueOrDefault(tutorialId);
}
