/*
 * Works out what a newly gained Pipo has opened up and announces it in a notice. TryPlay asks for
 * a special building that can now be built, and turns to the buffs if there is none or if it has
 * been announced before. One call therefore opens one notice at most.
 */
#include "Features/BuildingDetail/Special/UnlockSpecialBuildingOrBuffNotiPlayer.h"

#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Framework/Screens/Notices/UINoticeOpener.h"
#include "Framework/System/ISoundPlayer.h"
#include "Game/Rules/Construction/ConstructSpecialBuildingPossibilityChecker.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"

namespace Nimb::Game {

std::optional<BuildingVillageBuffKey> VillageBuffUnlockPossibilityChecker::Check(PerkKey perkKey) const {
    for (const auto& segment : _segments.Specials()) {
        const SpecialBuildingInfo& building = _buildings[segment->BuildingKey];
        const std::vector<PerkKey>& pipos = building.PerkEntries();
        // Without this, a Pipo that belongs elsewhere would announce again the step at which this
        // building happens to stand.
        if (std::ranges::find(pipos, perkKey) == pipos.end()) continue;
        const auto owned = std::ranges::count_if(pipos, [this](PerkKey pipo) { return _pipos.Has(pipo); });
        for (const VillageBuffUnlockByPerkCountInfo& step : building.VillageBuff.UnlockInfos) {
            // Equality picks out the moment at which a step is reached. With steps at 2 and 4, the
            // second Pipo gives the first step, the third gives nothing and the fourth gives the
            // second step. If no step matches, the search goes on with the next segment.
            if (step.PerkPipoCount == owned) return BuildingVillageBuffKey{segment->BuildingKey, step.VillageBuffKey};
        }
    }
    return std::nullopt;
}

void UnlockSpecialBuildingOrBuffNotiPlayer::TryPlay(PerkKey perkKey) {
    const auto building = _buildingChecker.Check(perkKey);
    // insert reports false for a building that is already in the set, and the same call then goes
    // on to the buff check.
    if (building && _unlockedBuildings.insert(*building).second) {
        PlayBuildableSpecialBuilding(*building);
    } else if (const auto buff = _buffChecker.Check(perkKey)) {
        PlayUnlockBuff(*buff);
    }
}

void UnlockSpecialBuildingOrBuffNotiPlayer::PlayBuildableSpecialBuilding(const BuildingKey& buildingKey) {
    _notices.Open(TextRepoUtils::Format(_texts, VillageBuffTextKeys::BuildableSpecialBuildingFormat,
                                        _texts[_buildings[buildingKey].Name]),
                  Framework::UINoticeOpener::IconType::Construction);
    _soundPlayer.PlayOneShot("event:/se/gacha_pipo/pipo_gacha_buildingspecial_able");
}

void UnlockSpecialBuildingOrBuffNotiPlayer::PlayUnlockBuff(const BuildingVillageBuffKey& key) {
    const SpecialBuildingInfo& building = _buildings[key.BuildingKey];
    _notices.Open(TextRepoUtils::Format(_texts, VillageBuffTextKeys::UnlockedBuffStepFormat, _texts[building.Name],
                                        building.GetVillageBuffStep(key.VillageBuffKey)),
                  Framework::UINoticeOpener::IconType::Default);
}

}
