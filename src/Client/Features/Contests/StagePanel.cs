using Engine;

namespace Client;

/// <summary>A stage of the tower or of an endless road: who waits there, what a victory pays, and the button that begins it.</summary>
public sealed class StagePanel : SmallViewObj
{
    public SceneObject PanelChallenge;
    public SceneObject Limit;
    public Part_NpcTex TextureNpc;
    public Text TextTitleName;
    public Text TextNpcName;
    public Text TextNpcLevel;
    public Text TextNpcLimit;
    public Text TextNpcReward;
    public Text TextNpcReward1;
    public Text TextFailNum;
    public Text TextNull;
    public TextButton BtnChallenge;
    public Button BtnQA;
    float? ground;

    /// <param name="foe">a row of the opponents</param>
    /// <param name="tries">how often the player may still lose</param>
    public void Show(string stage, int foe, string realm, IEnumerable<int> rewards, int tries, Action challenge)
    {
        SetCleared(false);
        var hero = Table<Hero>.Get(foe);
        TextTitleName.Value = stage;
        TextNpcName.Value = hero?.Name ?? "";
        TextNpcLevel.Value = realm;
        if (hero != null)
            Stand(hero.Icon);
        var goods = Loot.GetGoodsListString(rewards);
        TextNpcReward.Value = string.Join('\n', goods.Where((_, i) => i % 2 == 0));
        TextNpcReward1.Value = string.Join('\n', goods.Where((_, i) => i % 2 == 1));
        TextFailNum.Value = $"可失败次数：{Math.Max(0, tries)}"; // a monthly card that has run out allowed more
        BtnChallenge.SetEnabled(tries > 0, tries > 0 ? TextButton.ColorText.Yellow : TextButton.ColorText.Gray);
        BtnChallenge.SetOnAduioClick(challenge);
    }

    /// <summary>The sheet hides the feet of tall people; who is small stands higher up.</summary>
    void Stand(string picture)
    {
        const float share = .6f;
        TextureNpc.Init(null, picture);
        var node = TextureNpc.Node;
        ground ??= node.Position.Y;
        node.Position = node.Position with { Y = ground.Value + (node.Height - TextureNpc.FigureHeight) * share };
    }

    /// <summary>Nobody is left.</summary>
    public void ShowEnd(string words)
    {
        SetCleared(true);
        TextNull.Value = words;
    }

    void SetCleared(bool cleared)
    {
        TextureNpc.Object.SetActive(!cleared);
        PanelChallenge.SetActive(!cleared);
        TextNull.Object.SetActive(cleared);
    }
}
