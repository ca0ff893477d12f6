/*
 * Keeps developer tools out of players' sight. Some components merely hide their object or do
 * nothing at all, and exist so that scenes which carry them find a registered type. Others decide
 * by the player's id whether their object is shown, set objects to the release state, or add a
 * line with the player's id.
 */
#include "Framework/System/Developer/DeveloperBehaviours.h"

#include "Base/Interface/Texts.h"
#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Settings/SocialSettings.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"

namespace Nimb::Framework {

namespace {

// These show nothing to players, but scenes may carry them.
struct HiddenLine : Component {
    void OnAwake() override { Owner().SetActive(false); }
};
// Adds nothing to its base, but each component needs a type of its own to be registered.
struct DebugLineUI : HiddenLine {};
struct DebugQuestStateLineBehaviour : HiddenLine {};
struct DebugLoginDescCopyButton : Component {
    // Hides at the start and not on awaking, unlike the lines above.
    void OnStart() override { Owner().SetActive(false); }
};
// Empty on purpose: this one and the next three leave their objects as they are.
struct DebugLoginHistoryUpdateBehaviour : Component {};
struct DebugMonitorBehaviour : Component {};
struct DebugPanelInitializer : Component {};
struct EditorSyncPatchDataPopup : Component {};

const RegisterComponent<DebugLineUI> registeredDebugLineUI;
const RegisterComponent<DebugQuestStateLineBehaviour> registeredDebugQuestStateLineBehaviour;
const RegisterComponent<DebugLoginDescCopyButton> registeredDebugLoginDescCopyButton;
const RegisterComponent<DebugLoginHistoryUpdateBehaviour> registeredDebugLoginHistoryUpdateBehaviour;
const RegisterComponent<DebugMonitorBehaviour> registeredDebugMonitorBehaviour;
const RegisterComponent<DebugPanelInitializer> registeredDebugPanelInitializer;
const RegisterComponent<EditorSyncPatchDataPopup> registeredEditorSyncPatchDataPopup;

const RegisterComponent<ShowOnlyIfDeveloper> registeredShowOnlyIfDeveloper;
const RegisterComponent<SetActiveOnChangedDebuggingMode> registeredSetActiveOnChangedDebuggingMode;
const RegisterComponent<DebugLineMid> registeredDebugLineMid;
const RegisterComponent<DebugLineUIItem> registeredDebugLineUIItem;

}

void ShowOnlyIfDeveloper::Construct(Named<Mid, "PlayerMid"> mid, const UserListSettings& userList) {
    // Decided once, when the dependencies are handed in. Later changes to the user list have no
    // effect on the object.
    Owner().SetActive(userList.IsDeveloper(*mid));
}

void ShowOnlyIfDeveloper::Describe(ComponentRecord<ShowOnlyIfDeveloper>& record) {
    record.Construct(&ShowOnlyIfDeveloper::Construct);
}

void SetActiveOnChangedDebuggingMode::OnStart() {
    // The debug objects are switched off and the release objects on, whatever the scene had saved.
    // An object in both lists ends up on, as the second loop runs later.
    for (const auto& object : _activeOnDebugMode) object->SetActive(false);
    for (const auto& object : _activeOnReleaseMode) object->SetActive(true);
}

void SetActiveOnChangedDebuggingMode::Describe(ComponentRecord<SetActiveOnChangedDebuggingMode>& record) {
    using Self = SetActiveOnChangedDebuggingMode;
    record.Fields<&Self::_activeOnDebugMode, &Self::_activeOnReleaseMode>();
}

void DebugLineMid::OnStart() {
    // Without an id there is nothing to show, so no line is made.
    if (_mid->Text().empty()) return;
    // The copy goes under this object, and the template itself stays unchanged for further use.
    SceneObject& line = Templates::Instantiate(*_itemText, &GetTransform());
    // The template may be inactive, and the search for the text below does not ask for inactive
    // objects, so the line is switched on first.
    line.SetActive(true);
    line.Name = "Mid";
    line.GetComponentInChildren<UIText>()->Text = _mid->Text();
}

void DebugLineMid::Describe(ComponentRecord<DebugLineMid>& record) {
    using Self = DebugLineMid;
    record.Fields<&Self::_itemText>();
    // The id comes by injection while the template is a field of the scene, and OnStart needs
    // both.
    record.Injects<&Self::_mid>();
}

void DebugLineUIItem::LoadContents(const std::string& valueText) { SetText(_valueText, valueText); }

void DebugLineUIItem::Describe(ComponentRecord<DebugLineUIItem>& record) {
    record.Fields<&DebugLineUIItem::_valueText>();
}

}
