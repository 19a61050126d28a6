namespace Shared;

public static partial class TUtility
{
    /// <summary>Given and family names of travellers from far away, and some who have only one.</summary>
    static readonly string[] PlayerNames =
    [
        "阿德里安·贝克", "艾丹·福斯特", "艾琳·格雷", "安东·莫罗", "奥利弗·怀特", "芭芭拉·里德", "贝恩·科尔", "布兰登·霍尔", "布鲁诺·韦伯", "查尔斯·伍德",
        "达芙妮·斯通", "丹尼尔·克劳", "迪恩·哈珀", "多萝西·莱恩", "埃德加·摩尔", "埃莉诺·肖", "埃米尔·诺瓦", "弗兰克·帕克", "菲奥娜·布莱克", "加文·里斯",
        "格蕾丝·默里", "古斯塔夫·林德", "汉娜·沃尔夫", "哈罗德·金", "海伦·普莱斯", "雨果·兰伯特", "艾达·温特", "伊凡·索科", "杰克·马洛", "简·爱德华",
        "约翰·科布", "朱利安·罗斯", "卡伦·戴尔", "凯文·奥尼尔", "劳拉·贝尔", "利奥·马丁", "莉莉·萨默", "卢卡斯·费恩", "玛莎·格林", "马克斯·霍夫曼",
        "米娅·桑德", "内森·亨特", "尼娜·彼得", "奥斯卡·隆德", "保罗·西蒙", "佩内洛普·韦斯特", "昆汀·阿什", "罗伯特·布朗", "罗莎·马里诺", "塞缪尔·格兰特",
        "西奥多·克莱", "维克托·雷诺", "温蒂·希尔",
        "阿尔玛", "巴斯蒂安", "塞西莉亚", "黛安娜", "艾蒙", "菲利克斯", "吉尔达", "赫克托", "伊莎贝拉", "贾斯珀", "凯拉", "莱昂纳多", "梅丽莎", "诺埃尔", "奥菲莉亚",
        "佩德罗", "奎因", "罗兰", "索菲亚", "托比亚斯", "乌苏拉", "瓦莱丽", "沃尔特", "赛琳娜", "约兰达", "泽维尔", "克莱奥", "多里安", "艾尔莎", "格温",
    ];

    /// <summary>A name for each player; beyond the list with the player's number.</summary>
    public static string GetPlayerNames(int playerId) =>
        playerId < PlayerNames.Length ? PlayerNames[Math.Max(0, playerId)] : $"{PlayerNames[playerId % (PlayerNames.Length - 1)]}{playerId}";
}
