/*
 * Frames a story with the tween of its screen: it plays the tween, lets the flow executor run the
 * story, plays the tween backwards and only then gives back the result. DialoguePlayer registers
 * the characters with the flow before it calls PlayAsync, and closes the screen afterwards.
 */
#include "Features/Dialogues/Player/UIDialoguePopupPresenter.h"

#include "Data/Texts/TextKeys.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/System/IAlert.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIDialoguePopupPresenter> registeredUIDialoguePopupPresenter;
}

Task<DialogueResult> UIDialoguePopupPresenter::PlayAsync(std::shared_ptr<Story> story,
                                                         std::vector<std::string> explicitTexts) {
    using namespace Framework::CustomTweenExtension;
    if (_onEnter) co_await IfAlive(*this, Framework::CustomTweenExtension::PlayAsync(*_onEnter));
    // Kept until the leaving tween is over, because the caller closes the screen as soon as it has
    // the result.
    const DialogueResult result =
        co_await IfAlive(*this, _dialogueFlow->PlayAsync(std::move(story), std::move(explicitTexts)));
    if (_onEnter) co_await PlayBackwardAsync(*_onEnter);
    co_return result;
}

// Only shows an alert. The screen stays open and the story goes on.
void UIDialoguePopupPresenter::HandleOnBackKey() { _alert->Pop(TextKey("$client.Common.TryAfterDialogueEndAlert")); }

void UIDialoguePopupPresenter::Describe(ComponentRecord<UIDialoguePopupPresenter>& record) {
    using Self = UIDialoguePopupPresenter;
    record.Fields<&Self::_onEnter, &Self::_dialogueFlow>();
    record.Operations<&Self::HandleOnBackKey>();
    record.Injects<&Self::_alert>();
}

}
