#pragma once

#include "Features/Dialogues/Player/DialogueFlowExecutor.h"
#include "Framework/Looks/CustomTweens/ICustomTween.h"

namespace Nimb::Game {

// The screen of a dialogue.
class UIDialoguePopupPresenter : public Component {
public:
    DialogueFlowExecutor& DialogueFlow() const { return *_dialogueFlow; }
    Task<DialogueResult> PlayAsync(std::shared_ptr<Story> story, std::vector<std::string> explicitTexts);
    // Tells that the dialogue has to end first.
    void HandleOnBackKey();
    static void Describe(ComponentRecord<UIDialoguePopupPresenter>& record);

private:
    // How it comes and goes. May be missing.
    Handle<Framework::ICustomTween> _onEnter;
    Handle<DialogueFlowExecutor> _dialogueFlow;
    Framework::IAlert* _alert = nullptr;
};

}
