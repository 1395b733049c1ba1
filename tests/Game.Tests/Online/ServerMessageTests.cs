namespace Lampway.Tests;

public class ServerMessageTests : DesignTest
{
    [TestCase(13, ExpectedResult = "giftcode_server_message/13")]
    [TestCase(999, ExpectedResult = LocalizeKey.SOCIAL_ERROR)]
    public string Whatever_a_server_answers_the_player_gets_a_text(int code)
    {
        SpeakInKeys();

        return Data.GetServerMessage<GiftCodeServerMessageModel>(code);
    }

    [Test]
    public void General_results_have_texts_of_their_own()
    {
        SpeakInKeys();

        Assert.That(Data.GetServerMessage(ServerMessageKey.NETWORK_UNAVAILABLE), Is.EqualTo("server_message/33"));
    }
}
