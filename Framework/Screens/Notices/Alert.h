/*
 * Declares the notice service, the component that carries a notice's text, and an action that pops
 * a fixed text. Scenes can thus show a notice through the action without code of their own, while
 * code calls the service.
 */
#pragma once

#include <string>

#include "Base/Scenes/Actions.h"
#include "Base/Types/PlayerKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Interface/UIText.h"
#include "Framework/Screens/Notices/NoticeTemplate.h"
#include "Framework/System/IAlert.h"

namespace Nimb::Framework {

// Shows one line for a few seconds, below those that are still there.
class Alert : public Object, public IAlert {
public:
    using Interfaces = Types<IAlert>;

    Alert(RectTransform& root, const TextRepo& textRepo);

    void Pop(const std::string& text);
    void Pop(const TextKey& text) override;
    void Pop(const ClientTextKey& text);
    void Pop(const FormattedTextKey& text);
    void Pop_NotYetImplemented();
    void Withdraw(const TextKey& text) override;

private:
    // The root belongs to the scene. It has to be there for as long as notices are popped or
    // withdrawn.
    const Handle<RectTransform> _root;
    const TextRepo& _textRepo;
    // Starts to load as soon as the alert is constructed, so the first notices need that head
    // start.
    const NoticeTemplate _template;
};

class UINoticeWarning : public Component {
public:
    void LoadContents(const std::string& text) { _text->Text = text; }
    // The whole text has to match, with no allowance for case or spaces.
    bool Says(const std::string& text) const { return _text->Text == text; }
    static void Describe(ComponentRecord<UINoticeWarning>& record);

private:
    Handle<UIText> _text;
};

class AlertActionBehaviour : public ActionBehaviour {
public:
    void Execute() override { _alert->Pop(_textKey); }
    static void Describe(ComponentRecord<AlertActionBehaviour>& record);

private:
    TextKey _textKey;
    // Set by injection, which must come before the first Execute.
    Alert* _alert = nullptr;
};

}
