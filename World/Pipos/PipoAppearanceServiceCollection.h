/*
 * Turns choices of clothes and colours into a dressed Pipo. A costume becomes an appearance
 * through ToPipoAppearance, Load and LoadAsync turn an appearance into assets, and ApplyAppearance
 * puts looks on a skeleton, while the Generate methods make up looks from random picks or a single
 * key. The class declares no data besides references to its bundle, tables and settings, and its
 * methods are const.
 */
#pragma once

#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Tables/Pipos/MypoTables.h"
#include "Data/Tables/Pipos/PipoFashionTables.h"
#include "Engine/Tasks/Cancellation.h"
#include "Framework/Widgets/Previews/PipoServices.h"
#include "World/Pipos/PipoAppearanceAsset.h"
#include "World/Pipos/PipoAssetBundle.h"

namespace Nimb::Game {

// Chosen by the caller for each load. A cloth that the bundle lacks falls back to the name ending
// in _H, so asking for Low can still yield the High texture.
enum class PipoQuality { Low, High };

// Dresses Pipos, and knows all that they could wear. Keys without a row throw what their table throws.
class PipoAppearanceServiceCollection : public Object, public IPipoAppearanceServiceCollection {
public:
    using Interfaces = Types<IPipoAppearanceServiceCollection>;
    // Binds references and looks nothing up, so a missing row shows itself at the first use and
    // not here.
    PipoAppearanceServiceCollection(const PipoAssetBundle& assetBundle, const PipoSkinColorTable& skinColorTable,
                                    const PipoHairColorTable& hairColorTable,
                                    const PipoStreetSkinColorTable& streetSkinColorTable,
                                    const PipoStreetHairColorTable& streetHairColorTable,
                                    const PipoFashionPartTable& pipoFashionPartTable,
                                    const Data::CostumeItemTable& costumeItemTable,
                                    const Data::MypoSettings& mypoSettings)
        : AssetBundle(assetBundle),
          SkinColorTable(skinColorTable),
          HairColorTable(hairColorTable),
          StreetSkinColorTable(streetSkinColorTable),
          StreetHairColorTable(streetHairColorTable),
          FashionPartTable(pipoFashionPartTable),
          CostumeItemTable(costumeItemTable),
          MypoSettings(mypoSettings) {}

    // This and the seven references below are not owned. What they refer to must outlive the
    // service, and a temporary passed to the constructor would leave one dangling.
    const PipoAssetBundle& AssetBundle;
    const PipoSkinColorTable& SkinColorTable;
    const PipoHairColorTable& HairColorTable;
    const PipoStreetSkinColorTable& StreetSkinColorTable;
    const PipoStreetHairColorTable& StreetHairColorTable;
    const PipoFashionPartTable& FashionPartTable;
    const Data::CostumeItemTable& CostumeItemTable;
    const Data::MypoSettings& MypoSettings;

    // Takes a reference because the result is ready on return. LoadAsync takes its appearance by
    // value, since a task may still run after the caller's argument is gone.
    PipoAppearanceAsset Load(const PipoAppearance& appearance, PipoQuality quality) const;
    // All parts at once.
    Task<PipoAppearanceAsset> LoadAsync(PipoAppearance appearance, PipoQuality quality,
                                        CancellationToken token = {}) const;
    // Null stands for the usual looks, which also lend what the costume lacks.
    PipoAppearance ToPipoAppearance(const PipoCostumeAppearance* costume) const;

    // In place of all that the skeleton wore.
    void ApplyAppearance(IPipoBaseSkeleton& skeleton, const PipoAppearance& appearance) const override;
    void ApplyAppearance(PipoBaseSkeleton& skeleton, const PipoCostumeAppearance& costume) const;
    // Nine part types have a pivot on the skeleton; PipoBaseSkeleton::GetPartTransform throws for
    // the others.
    void ApplyPart(PipoBaseSkeleton& skeleton, PipoPartType part, const std::string& name) const;

    PipoAppearance GenerateRandomAppearance() const;
    PipoCostumeAppearance GenerateRandomCostumeAppearance() const;
    PipoAppearance GenerateOnlyOnePartsAppearance(CostumeItemKey key,
                                                  std::optional<PipoFashionKey> hairColor) const override;
    // Not part of the interface, unlike the form that takes a CostumeItemKey, so callers need the
    // class itself.
    PipoAppearance GenerateOnlyOnePartsAppearance(PipoFashionKey key, std::optional<PipoFashionKey> hairColor) const;

private:
    PipoAppearanceAsset WithColors(const PipoAppearance& appearance) const;
    CostumeItemKey GetRandomItemKey(PipoFashionPartType part) const;
};

}
