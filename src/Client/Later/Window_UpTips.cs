/*
 * Takes short tips with a colour, and banner tips with a show time; calls return at once without a
 * result.
 */
using Engine;

namespace Client;

public partial class Window_UpTips : Component
{
    public void Init() { }
    public void ClearBannerTips() { }
    public void InitTips(string str, Color color) { }
    public void InitBannerTips(string tips, long showTime, bool isAdd) { }
}
