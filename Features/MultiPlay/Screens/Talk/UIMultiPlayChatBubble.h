/*
 * Declares the chat bubble of a name tag, which is hidden until a message comes and closes again
 * by a routine.
 */
#pragma once

#include <string>

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

// What the player of a name tag has just said.
class UIMultiPlayChatBubble : public Component {
public:
    void InvokeChat(const std::string& message);

    // Whatever was open when the tag was disabled does not come back with it; only the next
    // InvokeChat shows the bubble.
    void OnEnable() override { _chatBubbleObj->SetActive(false); }
    static void Describe(ComponentRecord<UIMultiPlayChatBubble>& record);

private:
    Routine CloseLater();

    Handle<SceneObject> _chatBubbleObj;
    Handle<Animator> _chatAnimator;
    Handle<UIText> _chatText;
    float _longest = 400;
    std::string _openTrigger = "Open", _closeTrigger = "Close";
};

}
