#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/PlaySquare/Fwd.h"
#include "Model/Records/PlayMaps/PlayMapInfoRecord.h"

namespace Nimb::Framework {
class GlobalEventBus;
class PopupOpener;
struct IAlert;
struct IPopupExit;
}

namespace Nimb::Game {

// Asks whoever has played a map of somebody else whether he liked it.
class UIPlayMapEvaluatePopupPresenter : public Component {
public:
    void LoadContents(std::shared_ptr<PlayMapInfoRecord> map);
    void HandleOnClickLike(bool isLike);
    static void Describe(ComponentRecord<UIPlayMapEvaluatePopupPresenter>& record);

private:
    Handle<UIPlayMapCellBasePresenter> _mapCellPresenter;
    PlayMapEvaluatePopupOpener* _opener = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;
    bool _isAnswered = false;
};

class PlayMapEvaluatePopupOpener : public Object {
public:
    PlayMapEvaluatePopupOpener(Framework::PopupOpener& popupOpener, PlayMapReviewer& reviewer, Framework::IAlert& alert,
                               Framework::GlobalEventBus& globalEventBus)
        : _popupOpener(popupOpener), _reviewer(reviewer), _alert(alert), _globalEventBus(globalEventBus) {}

    // Ends when the player has answered, or closed it. Then he is asked again after the next game.
    Task<> OpenAsync(PlayMapInfoRecord map);
    // Goes on while the popup is gone.
    Task<> ReviewAsync(PlayMapGuid map, bool isLike);

private:
    Framework::PopupOpener& _popupOpener;
    PlayMapReviewer& _reviewer;
    Framework::IAlert& _alert;
    Framework::GlobalEventBus& _globalEventBus;
};

}
