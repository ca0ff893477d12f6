/*
 * Puts a message into the bubble of a name tag, fits the bubble to it, opens it by one trigger and
 * closes it by another four seconds later. A message for an inactive tag is dropped.
 */
#include "Features/MultiPlay/Screens/Talk/UIMultiPlayChatBubble.h"

#include "Data/Texts/RichTextHelper.h"
#include "Features/MultiPlay/Screens/Talk/TextBubbles.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIMultiPlayChatBubble> registeredUIMultiPlayChatBubble;
}

void UIMultiPlayChatBubble::InvokeChat(const std::string& message) {
    // Nobody sees the tag just now.
    if (!IsActiveAndEnabled()) return;
    // The wait of the message before would close this one early: after messages at 0 and 3
    // seconds, at 4 instead of 7.
    StopAllRoutines();
    _chatText->Text = RichTextHelper::AsWritten(message);
    _chatBubbleObj->SetActive(true);
    TextBubbles::Fit(_chatBubbleObj->GetRectTransform(), *_chatText, _longest);
    _chatAnimator->SetTrigger(_openTrigger);
    StartRoutine(CloseLater());
}

Routine UIMultiPlayChatBubble::CloseLater() {
    constexpr double seconds = 4;
    co_yield RoutineWait::Seconds(seconds);
    _chatAnimator->SetTrigger(_closeTrigger);
}

void UIMultiPlayChatBubble::Describe(ComponentRecord<UIMultiPlayChatBubble>& record) {
    using Self = UIMultiPlayChatBubble;
    record.Fields<&Self::_chatBubbleObj, &Self::_chatAnimator, &Self::_chatText, &Self::_longest, &Self::_openTrigger,
                  &Self::_closeTrigger>();
}

}
