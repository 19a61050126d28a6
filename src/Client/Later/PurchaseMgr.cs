using Engine;

namespace Client;

public partial class PurchaseMgr : Component;
