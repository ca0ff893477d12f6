#pragma once

#include <string>

#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

// Floats in the world and goes after a while.
class UIMultiPlayChatPinBubble : public Component {
public:
    // It wants to be put back.
    Event<> Release;

    void SetMessageText(const std::string& message);
    static void Describe(ComponentRecord<UIMultiPlayChatPinBubble>& record);

private:
    Routine CloseSelf();

    Handle<UIText> _messageText;
    Handle<RectTransform> _bubble;
    float _longest = 400;
};

// Shows over a player's character what he says, while the rules hide the name tags and the bubbles on them.
class MultiPlayCommunicationBubbleBehaviour : public Component {
public:
    void OnStart() override;
    void OnLateUpdate() override;
    // Whoever leaves the room is switched off while its services are still there.
    void OnDisable() override { ReleaseBubble(); }
    static void Describe(ComponentRecord<MultiPlayCommunicationBubbleBehaviour>& record);

private:
    void CreateBubble(const std::string& message);
    void ReleaseBubble();
    Vector3 GetBubblePosition() const;

    const InteractionObjectBubbleCatalog* _interactionObjectBubbleCatalog = nullptr;
    Named<SceneObject, "ControlModePipoObjectRoot"> _bubbleRoot;
    VillageDirectInteractionBubblePoolManager* _bubblePoolManager = nullptr;
    IMultiPlayCommunicationBehaviour* _communicationBehaviour = nullptr;
    const MultiPlayUIState* _uiState = nullptr;
    Handle<UIMultiPlayChatPinBubble> _uiChatPinBubble;
    Subscription _lines, _release;
};

}
