/*
 * Keeps finding out apart from telling. One class compares the player's Pipos with the buff steps
 * of the special buildings and holds no state of its own; the other turns its answer, or that of
 * the building checker, into a notice and remembers the buildings it has announced. Both work on
 * references, so whatever is passed to the constructors must outlive them.
 */
#pragma once

#include <optional>
#include <set>

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/PipoKeys.h"
#include "Features/BuildingDetail/Fwd.h"

namespace Nimb::Game {

class ConstructSpecialBuildingPossibilityChecker;

// Which buff a new Pipo has unlocked, if any. The player has the Pipo already.
class VillageBuffUnlockPossibilityChecker {
public:
    VillageBuffUnlockPossibilityChecker(const SegmentRecordSet& segments, const SpecialBuildingTable& buildings,
                                        const PerkPipoRecordSet& pipos)
        : _segments(segments), _buildings(buildings), _pipos(pipos) {}

    // Empty if no special segment lists the Pipo, or if the number owned falls on no step. The
    // Pipo has to be in the record set before the call, or the count is one short.
    std::optional<BuildingVillageBuffKey> Check(PerkKey perkKey) const;

private:
    const SegmentRecordSet& _segments;
    const SpecialBuildingTable& _buildings;
    const PerkPipoRecordSet& _pipos;
};

// Tells the player what a new Pipo makes possible: a special building, or else a buff.
class UnlockSpecialBuildingOrBuffNotiPlayer : public Object {
public:
    UnlockSpecialBuildingOrBuffNotiPlayer(const ConstructSpecialBuildingPossibilityChecker& buildingChecker,
                                          const VillageBuffUnlockPossibilityChecker& buffChecker,
                                          const SpecialBuildingTable& buildings, const TextRepo& texts,
                                          Framework::UINoticeOpener& notices, Framework::ISoundPlayer& soundPlayer)
        : _buildingChecker(buildingChecker),
          _buffChecker(buffChecker),
          _buildings(buildings),
          _texts(texts),
          _notices(notices),
          _soundPlayer(soundPlayer) {}

    // Buildings are remembered but buffs are not, so a second call for the same Pipo can announce
    // its buff again.
    void TryPlay(PerkKey perkKey);

private:
    void PlayBuildableSpecialBuilding(const BuildingKey& buildingKey);
    void PlayUnlockBuff(const BuildingVillageBuffKey& key);

    const ConstructSpecialBuildingPossibilityChecker& _buildingChecker;
    const VillageBuffUnlockPossibilityChecker& _buffChecker;
    const SpecialBuildingTable& _buildings;
    const TextRepo& _texts;
    Framework::UINoticeOpener& _notices;
    Framework::ISoundPlayer& _soundPlayer;
    // The player hears of each only once.
    std::set<BuildingKey> _unlockedBuildings;
};

}
