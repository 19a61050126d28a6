using Engine;

namespace Client;

public partial class TAppUtility : Component;
