#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Framework {
struct IPopupExit;
}

namespace Nimb::Game {

enum class PlayStockType;

// Asks whether the player wants a new area or a new thing.
class UIStockTypeSelectPopupPresenter : public Component {
public:
    // Cancelled when the popup goes without an answer.
    Task<PlayStockType> WaitForResult() const { return _tcs.GetTask(); }
    void HandleOnSelectArea();
    void HandleOnSelectProp();

    void OnDestroy() override { _tcs.TrySetCancelled(); }
    static void Describe(ComponentRecord<UIStockTypeSelectPopupPresenter>& record);

private:
    void Answer(PlayStockType type);

    Framework::IPopupExit* _popupExit = nullptr;
    CompletionSource<PlayStockType> _tcs;
};

}
