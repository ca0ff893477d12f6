/*
 * Declares the popup component that renames a blueprint: it is loaded with a shared record, is
 * told of a confirmed name or a cancel, and hands the change to a coroutine.
 */
#pragma once

#include <memory>

#include "Engine/Tasks/OneFlow.h"
#include "Features/BlueprintCatalog/Fwd.h"

namespace Nimb::Game {

// Gives one of the player's own blueprints another name.
class UIBlueprintNameChangePopupPresenter : public Component {
public:
    void LoadContents(std::shared_ptr<BlueprintRecord> blueprint);
    void HandleOnConfirm(std::string name);
    void HandleOnClickCancel();

    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIBlueprintNameChangePopupPresenter>& record);

private:
    // The name comes by value because a reference could dangle once the coroutine has suspended.
    Task<> ChangeAsync(std::string name);

    Handle<UINameChangeInputPopupPresenter> _nameInput;
    // Null until it is assigned, like the pointers below.
    const GeneralSettings* _generalSettings = nullptr;
    Network::IBlueprintApi* _blueprintApi = nullptr;
    Model::Transactor* _transactor = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::BackKeyHandler* _backKeyHandler = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;

    std::shared_ptr<BlueprintRecord> _blueprint;
    OneFlow _flow;
};

}
