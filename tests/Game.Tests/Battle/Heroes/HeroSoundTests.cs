namespace Lampway.Tests;

public class HeroSoundTests : HeroTest
{
    [TestCase(HeroType.Lucius, 1, "battle/boot-step")]
    [TestCase(HeroType.Graldur, 1, "battle/graldur-step")]
    [TestCase(HeroType.Azarish, 1, "battle/boot-step")]
    [TestCase(HeroType.Azarish, 4, "battle/azarish-wings")]
    public void One_hears_how_a_hero_gets_about(HeroType who, float distance, string steps)
    {
        BeginAt(Bend, who);
        Player.Step(1);
        Assert.That(Hears(steps), Is.False, "he stands");

        Hero.HandleOnSelectPosition(Bend + new Vector3(distance, 0, 0));
        StepUntil(() => Hears(steps), atMost: 2);
    }

    [Test]
    public void Who_is_sent_about_all_the_time_answers_now_and_then_and_never_twice_alike()
    {
        string[] answers = ["voices/lucius-ready", "voices/lucius-goes", "voices/lucius-agrees"];
        BeginAt(Bend, HeroType.Lucius);
        List<string> heard = [];
        for (var order = 0; order < 40; order++)
        {
            Hero.HandleOnSelectPosition(Bend + new Vector3(order % 2, 0, 0));
            heard.AddRange(answers.Append("battle/order-noted").Where(Hears));
            Player.Step(3);
        }

        var spoken = heard.Where((_, order) => order % 4 == 0).ToList();
        Assert.That(heard, Has.Count.EqualTo(40));
        Assert.That(heard.Where((_, order) => order % 4 != 0), Is.All.EqualTo("battle/order-noted"), "Only a tick within ten seconds");
        Assert.That(spoken.Distinct(), Is.EquivalentTo(answers));
        Assert.That(spoken.Zip(spoken.Skip(1)).Where(pair => pair.First == pair.Second), Is.Empty);
    }

    [Test]
    public void Gale_calls_his_herd_as_he_takes_the_field_and_when_he_has_his_voice_back()
    {
        BeginAt(Bend, HeroType.Gale);
        Teach<GaleSkill2>(Hero, "region,damage,attack_speed_percent", "2,1,5");
        Hero.OnHeroInit.Raise();
        Player.Step(.05f);
        Assert.That(Hears("battle/gale-calls"));

        Player.Step(2);
        Hero.IsSilent = true;
        Player.Step(.05f);
        Assert.That(Hears("battle/gale-calls"), Is.False);
        Hero.IsSilent = false;
        Player.Step(.05f);
        Assert.That(Hears("battle/gale-calls"));
    }
}
