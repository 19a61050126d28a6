using System.Numerics;

namespace Client;

/// <summary>The tabs on the upper edge of the login sheets: the selected one is larger.</summary>
static class LoginTabs
{
    static readonly Vector2 selected = new(291, 104);
    static readonly Vector2 other = new(243, 91);

    public static void Select(List<TextButton> tabs, int index)
    {
        TAppUtility.Instance.SelectTabBtn(tabs, index);
        for (var i = 0; i < tabs.Count; i++)
            tabs[i].Node.Size = i == index ? selected : other;
    }
}
