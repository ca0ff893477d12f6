/*
 * Offers the answers of a dialogue as buttons and gives back the index of the one tapped. For each
 * prompt the manager makes a selector from the loaded template, lets a short pause go by and only
 * then has it list the choices. The selector is destroyed when the prompt ends.
 */
#include "Features/Dialogues/Pictures/UIChoiceSelector.h"

#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Assets/AssetCatalogUtils.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIChoiceSelector> registeredUIChoiceSelector;
// Hasty taps on the line before choose nothing.
constexpr double pause = 0.3;

}

Task<int> UIChoiceSelector::PromptAsync(const std::vector<std::string>& choices) {
    int index = 0;
    for (const std::string& choice : choices) AddChoice(index++, choice);
    return _chosen.GetTask();
}

void UIChoiceSelector::AddChoice(int index, const std::string& text) {
    SceneObject& choice = Templates::Instantiate(_choiceTemplate->Owner(), _root.Get());
    choice.Name = std::to_string(index);
    choice.SetActive(true);
    choice.GetComponentInChildren<UIText>()->Text = text;
    // Only the first tap counts, as TrySetResult ignores later ones. The second of three buttons
    // gives 1.
    choice.GetComponent<Button>()->OnClick.AddListener(
        [chosen = _chosen, index]() mutable { chosen.TrySetResult(index); });
}

void UIChoiceSelector::Describe(ComponentRecord<UIChoiceSelector>& record) {
    using Self = UIChoiceSelector;
    record.Fields<&Self::_root, &Self::_choiceTemplate>();
}

Task<int> UIChoiceManager::PromptAsync(std::vector<std::string> choices, Transform& parent) {
    const Handle<Transform> place(parent);
    const auto* original =
        co_await Framework::AssetCatalogUtils::LoadTemplateAsync<UIChoiceSelector>("UIChoiceSelector");
    const Handle selector(Templates::Instantiate(original->Owner(), &*place).GetComponent<UIChoiceSelector>());
    // Runs however the prompt ends, also by failure or cancellation. The selector may be gone by
    // then.
    const Subscription closed([selector] {
        if (selector) Destroy(&selector->Owner());
    });
    // The list stays empty during the pause, so there is nothing to tap yet.
    co_await IfAlive(*selector, Delay(pause));
    co_return co_await selector->PromptAsync(choices);
}

}
