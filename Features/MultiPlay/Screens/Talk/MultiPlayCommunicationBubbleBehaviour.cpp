/*
 * Shows a player's chat line in a bubble over his character for a few seconds. Each character
 * listens to the whole chat, picks out its own lines and borrows a bubble from a pool. The bubble
 * counts down by itself and raises Release, upon which the character gives it back. A character
 * has at most one bubble, and a new line replaces the one before.
 */
#include "Features/MultiPlay/Screens/Talk/MultiPlayCommunicationBubbleBehaviour.h"

#include "Data/Texts/RichTextHelper.h"
#include "Features/MultiPlay/Room/Display/MultiPlayUIState.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/MultiPlay/Screens/Talk/MultiPlayChatLog.h"
#include "Features/MultiPlay/Screens/Talk/TextBubbles.h"
#include "Features/VillageLife/Near/VillagerDirectInteractionBubbleBehaviour.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIMultiPlayChatPinBubble> registeredUIMultiPlayChatPinBubble;
const RegisterComponent<MultiPlayCommunicationBubbleBehaviour> registeredMultiPlayCommunicationBubbleBehaviour;

}

void UIMultiPlayChatPinBubble::SetMessageText(const std::string& message) {
    // Ends a countdown that is still running, which would otherwise close the new text too early.
    StopAllRoutines();
    _messageText->Text = RichTextHelper::AsWritten(message);
    TextBubbles::Fit(*_bubble, *_messageText, _longest);
    StartRoutine(CloseSelf());
}

// Merely announces the end after four seconds. The bubble does not know its pool, so its borrower
// has to return it.
Routine UIMultiPlayChatPinBubble::CloseSelf() {
    constexpr double seconds = 4;
    co_yield RoutineWait::Seconds(seconds);
    Release();
}

void UIMultiPlayChatPinBubble::Describe(ComponentRecord<UIMultiPlayChatPinBubble>& record) {
    using Self = UIMultiPlayChatPinBubble;
    record.Fields<&Self::_messageText, &Self::_bubble, &Self::_longest>();
}

void MultiPlayCommunicationBubbleBehaviour::OnStart() {
    _lines = _communicationBehaviour->OnHandleReceiveChatMessage.Subscribe([this](const MultiPlayChatLog& line) {
        // The line belongs to this character, who need not be the player of this device.
        const bool isOwn = line.Mid == GetComponent<MultiPlayPipoController>()->GetMid();
        if (isOwn && !_uiState->VisibleMultiPlayUI()) CreateBubble(line.Message);
    });
}

void MultiPlayCommunicationBubbleBehaviour::CreateBubble(const std::string& message) {
    ReleaseBubble();
    const auto& pool = _bubblePoolManager->FindPool(*_interactionObjectBubbleCatalog->ChatBubble);
    SceneObject& bubble = pool.Borrow(&_bubbleRoot->GetTransform());
    // Placed before it is switched on, so that it does not appear where it was last used.
    bubble.GetTransform().SetPosition(GetBubblePosition());
    bubble.SetActive(true);
    _uiChatPinBubble = bubble.GetComponent<UIMultiPlayChatPinBubble>();
    _uiChatPinBubble->SetMessageText(message);
    // Subscribed anew for each loan, as the next one may get another bubble.
    _release = _uiChatPinBubble->Release.Subscribe([this] { ReleaseBubble(); });
}

// Called for a new line, at the end of the countdown and on switching off, in whatever order. The
// handle is emptied first, so a second call finds nothing to return. The subscription ends as
// well, because the pool may lend the same bubble to another character, whose Release must not be
// heard here.
void MultiPlayCommunicationBubbleBehaviour::ReleaseBubble() {
    _release.Dispose();
    const auto bubble = std::exchange(_uiChatPinBubble, nullptr);
    if (bubble) _bubblePoolManager->FindPool(*_interactionObjectBubbleCatalog->ChatBubble).Return(bubble->Owner());
}

Vector3 MultiPlayCommunicationBubbleBehaviour::GetBubblePosition() const {
    constexpr Vector3 above{0, 2, 0};
    // Inactive parts are searched too, so a hidden skeleton still gives the place of the head.
    const auto* skeleton = GetComponentInChildren<PipoBaseSkeleton>(Inactive::Included);
    // Without a skeleton or its hair, the character's own transform serves as the starting point.
    const Transform& head = skeleton && skeleton->Hair ? *skeleton->Hair : GetTransform();
    // The two units are measured in the space of that transform, so its scale and tilt move the
    // bubble as well.
    return head.TransformPoint(above);
}

void MultiPlayCommunicationBubbleBehaviour::OnLateUpdate() {
    // The bubble sits under _bubbleRoot and not under the character, so it has to be moved after
    // him every frame.
    if (_uiChatPinBubble) _uiChatPinBubble->GetTransform().SetPosition(GetBubblePosition());
}

void MultiPlayCommunicationBubbleBehaviour::Describe(ComponentRecord<MultiPlayCommunicationBubbleBehaviour>& record) {
    using Self = MultiPlayCommunicationBubbleBehaviour;
    record.Injects<&Self::_interactionObjectBubbleCatalog, &Self::_bubbleRoot, &Self::_bubblePoolManager,
                   &Self::_communicationBehaviour, &Self::_uiState>();
}

}
