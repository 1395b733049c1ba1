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
        Assert.That(Hears(steps), Is.False, "He should be quiet while he stands");

        Hero.HandleOnSelectPosition(Bend + new Vector3(distance, 0, 0));
        StepUntil(() => Hears(steps), atMost: 2);
    }

    [Test]
    public void He_answers_every_order_with_his_sayings_in_turn_unless_somebody_speaks()
    {
        string[] answers = ["voices/lucius-nods", "voices/lucius-goes", "voices/lucius-hears", "voices/lucius-agrees", "voices/lucius-ready"];
        BeginAt(Bend, HeroType.Lucius);
        List<string> heard = [];
        for (var order = 0; order < answers.Length; order++)
        {
            Hero.HandleOnSelectPosition(Bend + new Vector3(order % 2, 0, 0));
            heard.AddRange(answers.Where(Hears));
            Player.Step(3);
        }
        Assert.That(heard, Is.EqualTo(answers));

        Hero.HandleOnSelectPosition(Bend);
        Hero.HandleOnSelectPosition(East);
        Assert.That(answers.Where(Hears), Is.EqualTo([answers[0]]));
    }

    [Test]
    public void Azarish_calls_out_as_he_sets_off_to_cast_each_time_something_else()
    {
        string[] calls = ["voices/azarish-casts-second", "voices/azarish-casts-third", "voices/azarish-casts"];
        BeginAt(Bend, HeroType.Azarish);
        for (var cast = 0; cast < 4; cast++)
        {
            Player.Step(3);
            Hero.Skill(Beside(Bend, cast % 2 * 4));
            Assert.That(calls.Where(Hears), Is.EqualTo([calls[cast % 3]]));

            StepUntil(() => Hero.myState == StateUnit.SKILL, atMost: 3);
            Assert.That(calls.Where(Hears), Is.SubsetOf([calls[cast % 3]]), "He shouldn't call out again when he begins to cast");
            StepUntil(() => Hero.myState != StateUnit.SKILL, atMost: 6);
        }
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
