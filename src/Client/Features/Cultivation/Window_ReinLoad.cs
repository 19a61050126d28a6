using Engine;

namespace Client;

public partial class Window_ReinLoad : Component
{
    public void Init() { }
    public void OpenReinLoad(OrderedDictionary<Sect.SectType, ReinProgressItem> reinProgressDic, int mainUid, int reinUid) { }
}
