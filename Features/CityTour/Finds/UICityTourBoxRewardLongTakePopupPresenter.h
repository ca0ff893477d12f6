#pragma once

#include <functional>

#include "Data/Tables/Cities/CityTourTables.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Engine {
class Director;
}
namespace Nimb::Framework {
class PopupOpener;
class SimpleFSMController;
}

namespace Nimb::Game {

// The film in which a box opens.
class UICityTourBoxRewardLongTakePopupPresenter : public Component {
public:
    // Shows the reward as soon as the lid is off, and closes the film behind it. Without a film there is the reward
    // alone.
    static Task<> ShowAsync(Framework::PopupOpener& popupOpener, Handle<const CityTourBoxCatalog> catalog,
                            CityTourRewardTier tier, std::function<Task<>()> showReward);

    // Ends with the film.
    Task<> PlayAsync(CityTourRewardTier tier, const CityTourBoxCatalog& catalog);
    // The film calls it when the lid is off.
    void HandlePlayGainFlowAsync() { _playRewardPopup.TrySetResult(); }
    // Also when the film ends without it.
    Task<> WaitPlayRewardPopupAsync() const { return _playRewardPopup.GetTask(); }
    Task<> ExitAsync();

    void OnDestroy() override { _playRewardPopup.TrySetResult(); }
    static void Describe(ComponentRecord<UICityTourBoxRewardLongTakePopupPresenter>& record);

private:
    Handle<Framework::SimpleFSMController> _tierController;
    Handle<Director> _director;
    Handle<Transform> _stageRoot;
    Framework::IPopupExit* _popupExit = nullptr;
    CompletionSource<> _playRewardPopup;
};

}
