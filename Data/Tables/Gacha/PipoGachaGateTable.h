#pragma once

#include "Base/Types/AvailableTerm.h"
#include "Base/Types/PipoKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Data/Tables/Table.h"

// Players draw Pipos at gates, each of which is open for some time.
namespace Nimb::Data {

// How the Pipo on show moves until the player has it, and after.
struct PipoGachaSeasonPipoAnimation {
    std::string BeforeAcquire, AfterAcquire;

    static void Describe(Record<PipoGachaSeasonPipoAnimation>& record);
};

struct PipoGachaGateInfo {
    enum class GateVisual { Season, Normal };

    PipoGachaGateKey Key;
    int SortOrder = 0;
    std::optional<Base::SeasonKey> SeasonKey;
    GateVisual GateVisualType = GateVisual::Season;
    std::string GateBannerBackgroundAsset, GateDisplayVideoAsset, GateDisplayImageAsset;
    std::string GateDisplayTitleLocalizedAsset, GateDisplayDescLocalizedAsset;
    AvailableDateTerm AvailableTerm;
    PipoGachaWeightKey WeightKey;
    PipoGachaPriceKey PriceKey;
    std::optional<TextKey> NormalTitle, DisplayText;
    // The Pipo on show.
    PerkKey MainPerkPipoKey;
    PipoGachaSeasonPipoAnimation Animation;
    std::vector<PipoGachaGroupKey> PipoGroups;
    std::string BridgePassPortAsset;

    // Always, for a gate without a term.
    bool IsAvailableAt(UtcTime time) const;
    // All but the localized images and the passport, which the other gate keeps.
    void CopyTo(PipoGachaGateInfo& other) const;
    static void Describe(Record<PipoGachaGateInfo>& record);
};

// By their sort order. Of equal ones, the gate that closes last comes first.
class PipoGachaGateTable : public SimpleKeyValueTable<PipoGachaGateTable, PipoGachaGateInfo> {
public:
    explicit PipoGachaGateTable(std::vector<PipoGachaGateInfo> rows);
};

// A gate as new players see it.
struct PipoGachaTutorialGateInfo : PipoGachaGateInfo {
    PipoGachaTutorialKey TutorialKey;
};

struct PipoGachaOverrideProperty {
    Base::PipoGachaPriceKey PipoGachaPriceKey;
    // The server draws from these.
    std::vector<PerkKey> PipoList;

    static void Describe(Record<PipoGachaOverrideProperty>& record);
};

struct PipoGachaTutorialInfo {
    PipoGachaTutorialKey Key;
    PipoGachaGateKey TutorialPipoGachaGateKey;
    PipoGachaOverrideProperty Override;

    PipoGachaTutorialGateInfo OverrideGateInfo(const PipoGachaGateInfo& gate) const;
    static void Describe(Record<PipoGachaTutorialInfo>& record);
};

class PipoGachaTutorialTable : public RowList<PipoGachaTutorialInfo> {
public:
    using RowList::RowList;
    // The first one for the gate, or null.
    const PipoGachaTutorialInfo* TryGet(const PipoGachaGateKey& gate) const;
};

}
