#pragma once

#include <unordered_map>

#include "Base/Records/BlockRewardsInputModel.h"
#include "Base/Types/Flags.h"
#include "Base/Types/VillageKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Rules/Fwd.h"
#include "Model/Records/Buildings/SegmentRecord.h"

// Tell of changes to the player's buildings, once their records are changed.
namespace Nimb::Game {

// All that an edit of the village has moved, in one call.
class SegmentPlacementChangeNotifier : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    using Callback = std::function<void(const SegmentList&)>;

    SegmentPlacementChangeNotifier(TransactionNotifier& notifier, const SegmentRecordSet& segments);

    Subscription Subscribe(Callback callback) { return _anywhere.Subscribe(std::move(callback)); }
    // Called after those that hear of all villages.
    Subscription Subscribe(VillageGuid village, Callback callback) {
        return _villages[village].Subscribe(std::move(callback));
    }
    void Dispose() override { _edits.Dispose(); }

private:
    void Notify(const Transaction& transaction);

    const SegmentRecordSet& _segments;
    Event<const SegmentList&> _anywhere;
    std::unordered_map<VillageGuid, Event<const SegmentList&>> _villages;
    Subscription _edits;
};

struct ISegmentRunningStateChangeNotifier {
    // Built, opened or at a new level.
    Event<SegmentRecord&> OnRunningStateChanged;

protected:
    ~ISegmentRunningStateChangeNotifier() = default;
};

class SegmentRunningStateChangeNotifier : public Object, public ISegmentRunningStateChangeNotifier, public IDisposable {
public:
    using Interfaces = Types<ISegmentRunningStateChangeNotifier, IDisposable>;

    SegmentRunningStateChangeNotifier(TransactionNotifier& notifier, const SegmentRecordSet& segments);
    void Dispose() override { _subscriptions.Dispose(); }

private:
    const SegmentRecordSet& _segments;
    Subscriptions _subscriptions;
};

enum class ActivateBuildingOptions {
    None = 0,
    SkipCompletePopup = 1,
    AwaitActivationEffect = 2,
    SkipAttractionCompleteFlow = 4
};

}

template <>
inline constexpr bool Nimb::Base::IsFlags<Nimb::Game::ActivateBuildingOptions> = true;

namespace Nimb::Game {

// What a building gives when it opens, and how that is shown.
struct ActivateBuildingOptionalArgs {
    Base::GreenEssence GreenEssence;
    Base::VeskMasterExp VeskMasterExp;
    BlockRewardsInputModel BlockRewards;
    ActivateBuildingOptions Options = ActivateBuildingOptions::None;
};

}
