/*
 * Puts short notices under one root and takes them away again. Every form of Pop turns its key
 * into plain text and ends in the one for strings, which makes the notice from the template and
 * sets its lifetime.
 */
#include "Framework/Screens/Notices/Alert.h"

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/DefaultScreens/RegisterScreen.h"

namespace Nimb::Framework {

namespace {
const RegisterScreen<UINoticeWarning> registeredUINoticeWarning("UINoticeWarning", ScreenKind::Notice);
const RegisterComponent<AlertActionBehaviour> registeredAlertActionBehaviour;

constexpr DebugLogger alertLogger("Alert");
constexpr double SecondsShown = 3;
}

Alert::Alert(RectTransform& root, const TextRepo& textRepo)
    : _root(root), _textRepo(textRepo), _template("UINoticeWarning", alertLogger) {}

void Alert::Pop(const std::string& text) {
    auto* notice = _template.Show<UINoticeWarning>(*_root);
    // While the template cannot be shown, the notice is dropped. It is not kept for later.
    if (!notice) return;
    notice->LoadContents(text);
    Destroy(&notice->Owner(), SecondsShown);
}

void Alert::Pop(const TextKey& text) { Pop(_textRepo[text]); }
void Alert::Pop(const ClientTextKey& text) { Pop(_textRepo[text]); }
void Alert::Pop(const FormattedTextKey& text) { Pop(TextRepoUtils::Format(_textRepo, text)); }
void Alert::Pop_NotYetImplemented() { Pop(CommonTextKeys::NoticePrepare); }

void Alert::Withdraw(const TextKey& text) {
    for (UINoticeWarning* notice : _root->Owner().GetComponentsInChildren<UINoticeWarning>()) {
        // Compares the text on the screen, not the key. Every notice that says the same goes,
        // whoever popped it, and one popped with other words stays.
        if (notice->Says(_textRepo[text])) Destroy(&notice->Owner());
    }
}

void UINoticeWarning::Describe(ComponentRecord<UINoticeWarning>& record) { record.Fields<&UINoticeWarning::_text>(); }

void AlertActionBehaviour::Describe(ComponentRecord<AlertActionBehaviour>& record) {
    using Self = AlertActionBehaviour;
    // The fields of the base have to be described as well.
    record.Extends<ActionBehaviour>();
    record.Fields<&Self::_textKey>();
    record.Injects<&Self::_alert>();
}

}
