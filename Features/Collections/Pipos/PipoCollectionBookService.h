/*
 * Declares the one place that knows the state of the sets of Pipos. The cells ask it about a
 * single set, while the bridge panel and CollectionDots also ask about the whole book. Rewards
 * follow an order: all Pipos first, then the reward for the set, and only then those for levels.
 * Nothing is cached, so answers change as soon as the records do.
 */
#pragma once

#include "Base/Time/Fwd.h"
#include "Base/Types/LevelKeys.h"
#include "Base/Types/PipoKeys.h"
#include "Data/Preferences/SeenMarks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Collections/Fwd.h"
#include "Game/Openers/Screens.h"

namespace Nimb::Data {
struct PipoCollectionInfo;
}
namespace Nimb::Model {
class PipoCollectionRecordSet;
class PipoFirstCollectRewardRecord;
}

namespace Nimb::Game {

// How far the player has come with the sets of Pipos.
class PipoCollectionBookService : public Object, public IPipoCollectionBookService {
public:
    using Interfaces = Types<IPipoCollectionBookService>;

    PipoCollectionBookService(const PipoCollectionTable& collections, const Model::PipoCollectionRecordSet& records,
                              const PerkPipoRecordSet& pipos,
                              const Model::PipoFirstCollectRewardRecord& firstCollectRewards,
                              Data::PipoCollectionBookRegistry& seen, const IClock& clock)
        : _collections(collections),
          _records(records),
          _pipos(pipos),
          _firstCollectRewards(firstCollectRewards),
          _seen(seen),
          _clock(clock) {}

    int GetCollectedPipoCount(PipoCollectionKey key) const;
    bool HasCollectedAllPipos(PipoCollectionKey key) const;
    bool HasReceivedCompleteReward(PipoCollectionKey key) const;
    // False again once the reward has been taken, even though the set stays complete.
    bool CanReceiveCompleteReward(PipoCollectionKey key) const;
    // Of all its Pipos together.
    Level GetCollectionLevel(PipoCollectionKey key) const;
    // These come after the reward for the whole set.
    int CountReceivableLevelRewards(PipoCollectionKey key) const;
    bool CanReceiveLevelReward(PipoCollectionKey key) const { return CountReceivableLevelRewards(key) > 0; }

    bool CheckGreenDot(PipoCollectionKey key) const;
    // True while the update label of the set is due and the player has not yet looked at it.
    bool CheckNewDot(PipoCollectionKey key) const;
    bool CheckPanelGreenDot() const override;
    bool CheckPanelNewDot() const override;
    // The player has looked at the set.
    void ResolveNewDot(PipoCollectionKey key) { _seen.Add(key); }

private:
    const PipoCollectionTable& _collections;
    const Model::PipoCollectionRecordSet& _records;
    const PerkPipoRecordSet& _pipos;
    const Model::PipoFirstCollectRewardRecord& _firstCollectRewards;
    // The only reference here that is not const, as ResolveNewDot writes to it. The other methods
    // just read.
    Data::PipoCollectionBookRegistry& _seen;
    const IClock& _clock;
};

}
