/*
 * Fills an appearance from JSON and by part number, then dresses a costume appearance step by
 * step. The costume test is one running sequence: what Equip and UnEquip return depends on the
 * clothes left on by the calls before, so its lines can't be reordered.
 */
#include "Base/Records/PipoAppearance.h"

#include <gtest/gtest.h>

#include "Engine/Core/Errors.h"

namespace Nimb::Base {

using Items = std::vector<CostumeItemKey>;
using enum PipoFashionPartType;

TEST(PipoAppearance, HoldsItsParts) {
    PipoAppearance appearance = PipoAppearance::Deserialize(
        R"({"SkinColorFashionKey": 1, "HairColorFashionKey": 2, "EyeFashionKey": {"_container": {"_hasValue": true, "_value": 3}}})");
    EXPECT_EQ((std::vector{PipoFashionKey(1), PipoFashionKey(2), PipoFashionKey(3)}), appearance.GetEquipFashionKeys());
    // Gives part n the key n, so a key found in a field tells which part number wrote it: 1 for
    // the eyes, 6 for the coat, 9 for the waist. Part 10 lies just behind the last.
    for (int part = 0; part <= static_cast<int>(AccWaist); ++part) {
        appearance.Set(static_cast<PipoFashionPartType>(part), PipoFashionKey(part));
    }
    EXPECT_EQ(PipoFashionKey(1), appearance.EyeFashionKey.Value());
    EXPECT_EQ(PipoFashionKey(6), appearance[Coat].Value());
    EXPECT_EQ(PipoFashionKey(9), appearance.AccWaistFashionKey.Value());
    EXPECT_THROW(appearance.Get(static_cast<PipoFashionPartType>(10)), ArgumentOutOfRangeException);
}

TEST(PipoCostumeAppearance, WearsACoatInsteadOfTopAndBottom) {
    const CostumeItemKey top(1), bottom(2), coat(3), hair(4);
    PipoCostumeAppearance pipo;
    EXPECT_EQ(Items{}, pipo.UnEquip(Hair));
    pipo.Equip(Hair, hair);
    pipo.Equip(Top, top);
    pipo.Equip(Bottom, bottom);
    EXPECT_EQ((Items{top, bottom}), pipo.Equip(Coat, coat));
    EXPECT_EQ((Items{hair, coat}), pipo.GetEquippedCostumeItemKeys());
    // A coat also takes the place of the bottom, so taking off the bottom yields the coat. This
    // happens on a clone, and pipo still wears its coat for the next line.
    EXPECT_EQ(Items{coat}, pipo.Clone().UnEquip(Bottom));
    EXPECT_EQ(Items{coat}, pipo.Equip(Top, top));
    EXPECT_TRUE(pipo.IsEquip(top) && !pipo.IsEquip(coat));
    EXPECT_THROW(pipo.Equip(Eye, top), ArgumentOutOfRangeException);

    pipo.Apply(PipoAppearance{.SkinColorFashionKey = PipoFashionKey(8), .TopFashionKey = PipoFashionKey(9)});
    EXPECT_EQ(PipoFashionKey(8), pipo.SkinColorFashionKey);
    EXPECT_EQ(2, pipo.GetCostumeCount());
}

}
