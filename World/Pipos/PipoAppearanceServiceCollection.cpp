/*
 * Turns the keys of an appearance into loaded assets, and makes appearances from costumes, at
 * random or for a single part. Keys lead through the tables: a costume item names a fashion key,
 * whose row names the part and the art for each quality. Load and LoadAsync fetch that art from
 * the bundle into a PipoAppearanceAsset, which the Apply methods put on a skeleton. Everything
 * walks the parts through ForEachPart, in the order of the enum entries.
 */
#include "World/Pipos/PipoAppearanceServiceCollection.h"

#include <array>

#include "Base/Collections/Sequences.h"
#include "Data/Tables/Pipos/PipoFashionPartType.h"
#include "Engine/Core/EnumNames.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

namespace {

template <class Use>
void ForEachPart(Use use) {
    for (const EnumEntry& entry : EnumEntries<PipoFashionPartType>())
        use(static_cast<PipoFashionPartType>(entry.Value));
}

// Every quality other than High gets the low art.
const std::string& NameIn(const PipoArtAssetInfo& art, PipoQuality quality) {
    return quality == PipoQuality::High ? art.High : art.Low;
}

// A part on its way, of one kind or the other.
struct PartLoad {
    PipoFashionPartType Part;
    std::optional<Task<Texture*>> Cloth = {};
    std::optional<Task<SceneObject*>> Template = {};
};

}

// The textures and templates stay null until a load sets them.
PipoAppearanceAsset PipoAppearanceServiceCollection::WithColors(const PipoAppearance& appearance) const {
    return {.SkinColor = SkinColorTable[appearance.SkinColorFashionKey],
            .HairColor = HairColorTable[appearance.HairColorFashionKey]};
}

PipoAppearanceAsset PipoAppearanceServiceCollection::Load(const PipoAppearance& appearance, PipoQuality quality) const {
    PipoAppearanceAsset asset = WithColors(appearance);
    // A coat comes behind the top, whose place it takes.
    ForEachPart([&](PipoFashionPartType part) {
        // A part without a key keeps its null, which means that it is not worn.
        if (!appearance[part].HasValue()) return;
        const std::string& name = NameIn(FashionPartTable[appearance[part].Value()].ArtAsset, quality);
        if (PipoFashionPartTypeExtension::IsDress(part)) {
            asset.SetAsset(part, AssetBundle.LoadClothTexture(name));
        } else {
            asset.SetAsset(part, AssetBundle.LoadPartTemplate(name));
        }
    });
    return asset;
}

Task<PipoAppearanceAsset> PipoAppearanceServiceCollection::LoadAsync(PipoAppearance appearance, PipoQuality quality,
                                                                     CancellationToken token) const {
    PipoAppearanceAsset asset = WithColors(appearance);
    std::vector<PartLoad> loads;
    // All loads are started before the first is awaited, so they can overlap instead of adding up.
    ForEachPart([&](PipoFashionPartType part) {
        if (!appearance[part].HasValue()) return;
        const std::string& name = NameIn(FashionPartTable[appearance[part].Value()].ArtAsset, quality);
        // The reference is used only until the next emplace_back, which may move the elements.
        PartLoad& load = loads.emplace_back(PartLoad{part});
        if (PipoFashionPartTypeExtension::IsDress(part)) {
            load.Cloth = AssetBundle.LoadClothTextureAsync(name);
        } else {
            load.Template = AssetBundle.LoadPartTemplateAsync(name);
        }
    });
    // Awaited in the order of the parts and not of arrival, so a coat still replaces the top even
    // if its texture came first.
    for (const PartLoad& load : loads) {
        if (load.Cloth) {
            asset.SetAsset(load.Part, co_await *load.Cloth);
        } else {
            asset.SetAsset(load.Part, co_await *load.Template);
        }
        // The bundle does not get the token, so a cancellation is noticed only once the part being
        // awaited has arrived.
        if (token.IsRequested()) throw OperationCancelledException();
    }
    co_return asset;
}

PipoAppearance PipoAppearanceServiceCollection::ToPipoAppearance(const PipoCostumeAppearance* costume) const {
    PipoAppearance appearance = MypoSettings.DefaultAppearance;
    // Without a costume the default looks are used as they are.
    if (!costume) return appearance;
    appearance.SkinColorFashionKey = costume->SkinColorFashionKey;
    appearance.HairColorFashionKey = costume->HairColorFashionKey;
    appearance.EyebrowFashionKey = costume->EyebrowFashionKey;
    appearance.EyeFashionKey = costume->EyeFashionKey;
    appearance.MouthFashionKey = costume->MouthFashionKey;
    ForEachPart([&](PipoFashionPartType part) {
        // Face parts are no items; their keys were copied above.
        if (PipoFashionPartTypeExtension::IsFace(part)) return;
        const auto& item = costume->GetEquippedItemKey(PipoFashionPartTypeExtension::ToSlot(part));
        // An empty slot keeps the part of the default appearance.
        if (item.HasValue()) appearance.Set(part, CostumeItemTable[item.Value()].FashionKey);
    });
    return appearance;
}

void PipoAppearanceServiceCollection::ApplyAppearance(IPipoBaseSkeleton& skeleton,
                                                      const PipoAppearance& appearance) const {
    // The cast is to a reference, so another kind of skeleton throws std::bad_cast before anything
    // is changed.
    auto& pipo = dynamic_cast<PipoBaseSkeleton&>(skeleton);
    pipo.Clear();
    pipo.ApplyAppearance(Load(appearance, PipoQuality::High));
}

void PipoAppearanceServiceCollection::ApplyAppearance(PipoBaseSkeleton& skeleton,
                                                      const PipoCostumeAppearance& costume) const {
    skeleton.ResetAppearance();
    skeleton.ApplyAppearance(Load(ToPipoAppearance(&costume), PipoQuality::High));
}

void PipoAppearanceServiceCollection::ApplyPart(PipoBaseSkeleton& skeleton, PipoPartType part,
                                                const std::string& name) const {
    skeleton.AttachPart(&AssetBundle.LoadAdditionalPartTemplate(name), part);
}

PipoAppearance PipoAppearanceServiceCollection::GenerateRandomAppearance() const {
    PipoAppearance appearance;
    appearance.SkinColorFashionKey = MypoSettings.DefaultAppearance.SkinColorFashionKey;
    appearance.HairColorFashionKey = MypoSettings.DefaultAppearance.HairColorFashionKey;
    // Only the parts are random; the colors stay at their defaults. A coat picked here takes the
    // place of the top once the appearance is loaded.
    ForEachPart(
        [&](PipoFashionPartType part) { appearance.Set(part, PickRandom(FashionPartTable.GetPartList(part))->Key); });
    return appearance;
}

CostumeItemKey PipoAppearanceServiceCollection::GetRandomItemKey(PipoFashionPartType part) const {
    std::vector<CostumeItemKey> items;
    for (const CostumeItemInfo& item : CostumeItemTable) {
        // An item does not know its part itself; the row of its fashion key does.
        if (FashionPartTable[item.FashionKey].Part == part) items.push_back(item.Key);
    }
    return PickRandom(items);
}

PipoCostumeAppearance PipoAppearanceServiceCollection::GenerateRandomCostumeAppearance() const {
    PipoCostumeAppearance costume;
    costume.Apply(GenerateRandomAppearance());
    // The face stays as the random appearance has it. The other parts are worn as items, so they
    // are drawn anew from the item table.
    ForEachPart([&](PipoFashionPartType part) {
        if (!PipoFashionPartTypeExtension::IsFace(part)) costume.Equip(part, GetRandomItemKey(part));
    });
    return costume;
}

PipoAppearance PipoAppearanceServiceCollection::GenerateOnlyOnePartsAppearance(
    CostumeItemKey key, std::optional<PipoFashionKey> hairColor) const {
    // An item is only a way to its fashion key; the other overload does the work.
    return GenerateOnlyOnePartsAppearance(CostumeItemTable[key].FashionKey, hairColor);
}

PipoAppearance PipoAppearanceServiceCollection::GenerateOnlyOnePartsAppearance(
    PipoFashionKey key, std::optional<PipoFashionKey> hairColor) const {
    PipoAppearance appearance;
    appearance.HairColorFashionKey = hairColor.value_or(MypoSettings.DefaultAppearance.HairColorFashionKey);
    // The skin color has its own setting here, while the hair color falls back to the default
    // appearance.
    appearance.SkinColorFashionKey = MypoSettings.DefaultCostumeSkinColorKey;
    // The part comes from the key's row, so the caller cannot name one that does not match.
    appearance.Set(FashionPartTable[key].Part, key);
    return appearance;
}

}
