namespace Lampway.Tests;

public class ButtonTests : MenuTest
{
    protected override string Desk => """
        <screen>
          <button name="press"><BaseButtonUI /></button>
          <button name="plain" x="200" />
          <object name="painting" width="1280" height="720"><ScreenScaleFit /></object>
          <claimbutton name="reward" y="100" onClick="Close" />
          <row name="menu" y="-100" width="400" height="60">
            <DropdownAccordion bottomMenu="#menu" expandedMenu="#more" expandButton="#fold/face/sign" />
            <roundbutton name="more" icon="icons/gem" />
            <roundbutton name="fold" icon="icons/right" onClick="OnClickExpandBottomMenu" />
          </row>
        </screen>
        """;

    protected override ContentFiles Files => base.Files.With((PathOf(SceneNameConstants.GAME_PLAY), Desk));

    [TestCase("desk", 1)]
    [TestCase(SceneNameConstants.GAME_PLAY, 2)]
    public void A_nervous_finger_presses_once_but_a_quick_one_in_battle_twice(string screen, int counted)
    {
        SceneManager.Instance.Screen(screen);
        Settle();
        var presses = 0;
        Player.Find<Button>("plain").onClick += () => presses++;
        var place = World.Screen.Size / 2 + new Vector2(200, 0);

        for (var i = 0; i < 2; i++)
        {
            World.Input.Press(place);
            World.Input.Release(place);
        }
        Player.Step(.2f);
        Assert.That(presses, Is.EqualTo(counted));

        Player.Screen.Tap("plain");
        Assert.That(presses, Is.EqualTo(counted + 1));
    }

    [Test]
    public void Whoever_blocks_taps_while_he_waits_isnt_cut_short_by_the_press_that_began_it()
    {
        var blocker = BlockDoubleClickLoading.Instance;
        Player.Find<BaseButtonUI>("press").SetData(blocker.ShowLoading);

        Player.Screen.Tap("press");
        Player.Step(1);
        Assert.That(blocker.loadingImg.Active);

        blocker.HideLoading();
        Assert.That(blocker.loadingImg.Active, Is.False);
    }

    [TestCase(1280, 720, 1)]
    [TestCase(2400, 1080, 1.25f)]
    public void A_painting_still_fills_a_window_that_becomes_wider(int width, int height, float scale)
    {
        Host.ScreenSize = new Vector2(width, height);
        Player.Step(.1f);
        Assert.That(Player.Find<ScreenScaleFit>("painting").Node.Scale.X, Is.EqualTo(scale).Within(.001f));
    }

    [TestCase(true, false, "Claim")]
    [TestCase(false, false, "Claim")]
    [TestCase(false, true, "Claimed")]
    public void A_reward_is_claimed_only_while_it_can_be(bool canClaim, bool isClaimed, string caption)
    {
        var reward = Player.Find<StateReceiveButtonUI>("reward");
        var claims = 0;
        reward.SetData(() => claims++);

        reward.SetData(canClaim, isClaimed);
        Player.Screen.Tap("reward");

        Assert.That((claims, reward.nameLb!.text), Is.EqualTo((canClaim ? 1 : 0, caption)));
    }

    [Test]
    public void A_menu_folds_up_and_unfolds_and_presses_on_the_way_dont_count()
    {
        Player.Screen.Tap("fold");
        Player.Step(.1f);
        Player.Screen.Tap("fold");
        Player.Step(.5f);
        Assert.That(Player.Sees("more"), Is.False);

        Player.Screen.Tap("fold");
        Player.Step(.5f);
        Assert.That(Player.Sees("more"));
    }
}
