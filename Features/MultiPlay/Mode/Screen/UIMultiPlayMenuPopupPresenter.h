/*
 * Declares two independent components of the menu, which share no state. Both can raise an alert;
 * only the code's label depends on the room record.
 */
#pragma once

#include <vector>

#include "Engine/Injection/Argument.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Mode/Fwd.h"

namespace Nimb::Framework {
class Alert;
}
namespace Nimb::Model {
struct PlayRoomInfoRecord;
}

namespace Nimb::Game {

// What players can do besides playing. Each choice closes it.
class UIMultiPlayMenuPopupPresenter : public Component {
public:
    void Close();
    void HandleClickTakePhotoButton();

    void OnStart() override;
    static void Describe(ComponentRecord<UIMultiPlayMenuPopupPresenter>& record);

private:
    // Only buttons listed here close the menu through OnStart.
    std::vector<Handle<Button>> _button;
    PipoControlModeEventBus* _eventBus = nullptr;
    Framework::Alert* _alert = nullptr;
};

// By which friends find the room. Rooms for testing have none.
class UIPlayMapCodePresenter : public Component {
public:
    void HandleOnClickPlayCodeToClipboard();

    void OnStart() override;
    static void Describe(ComponentRecord<UIPlayMapCodePresenter>& record);

private:
    Handle<UIText> _text;
    // Optional, because the label must also start where no room record is bound.
    Optional<const Model::PlayRoomInfoRecord> _playRoomInfoRecord;
    Framework::Alert* _alert = nullptr;
};

}
