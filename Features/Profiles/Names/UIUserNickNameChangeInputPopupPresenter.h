/*
 * Declares the step that joins a general input popup to the name change. The inner popup does the
 * input, while this component supplies its validator, current name and price, and takes the
 * confirmed name from it.
 */
#pragma once

#include <string>

#include "Engine/Objects/Component.h"
#include "Features/Profiles/Fwd.h"

namespace Nimb::Data {
struct GeneralSettings;
}
namespace Nimb::Framework {
struct IPopupExit;
}
namespace Nimb::Model {
struct MiscRecord;
}

namespace Nimb::Game {

// Asks a player who has a name for another one. Only the first change is free.
class UIUserNickNameChangeInputPopupPresenter : public Component {
public:
    void OnStart() override;
    void HandleOnConfirm(std::string nickname);
    static void Describe(ComponentRecord<UIUserNickNameChangeInputPopupPresenter>& record);

private:
    // Set in the scene, whereas the pointers below are injected.
    Handle<UINameChangeInputPopupPresenter> _nameChangeInputPopupPresenter;
    const Data::GeneralSettings* _settings = nullptr;
    const Model::MiscRecord* _miscRecord = nullptr;
    const Model::UserRecord* _userRecord = nullptr;
    UserNickNameChangeConfirmPopupOpener* _confirmPopupOpener = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;
};

}
