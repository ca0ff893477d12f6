#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Engine/Interface/Button.h"
#include "Features/Dialogues/Player/DialoguePictures.h"

namespace Nimb::Game {

// Lists answers and waits for one of them.
class UIChoiceSelector : public Component {
public:
    // Cancelled when the list goes before.
    Task<int> PromptAsync(const std::vector<std::string>& choices);

    void OnDestroy() override { _chosen.TrySetCancelled(); }
    static void Describe(ComponentRecord<UIChoiceSelector>& record);

private:
    void AddChoice(int index, const std::string& text);

    Handle<Transform> _root;
    // A button with a label.
    Handle<Button> _choiceTemplate;
    CompletionSource<int> _chosen;
};

class UIChoiceManager : public Object, public IChoiceManager {
public:
    using Interfaces = Types<IChoiceManager>;
    Task<int> PromptAsync(std::vector<std::string> choices, Transform& parent) override;
};

}
