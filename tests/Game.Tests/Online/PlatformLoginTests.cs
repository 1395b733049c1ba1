namespace Lampway.Tests;

public class PlatformLoginTests : OnlineTest
{
    static PlatformLogin Login => SocialManager.Instance.Logins;

    [TestCase(true)]
    [TestCase(false)]
    public void Who_asks_for_a_sign_in_hears_how_it_ended(bool isOnline)
    {
        StartServices();
        Server.IsOnline = isOnline;
        List<bool> answers = [];
        Login.Login(answers.Add);
        Player.Step(1);
        Assert.That((answers.Single(), Login.IsAuthenticated()), Is.EqualTo((isOnline, isOnline)));

        Login.Login(answers.Add);
        Player.Step(1);
        Assert.That(answers, Is.EqualTo([isOnline, isOnline]), "And whoever is signed in already isn't asked again");
    }
}
