/*
 * Lets a rule refer to a shared item of the map by choosing an existing one or naming a new one,
 * and hands back its key. Each public method in this file has ListOf gather the items of one type
 * from a list of the map, together with a function that can add another, and passes both to
 * SelectOrCreateAsync. That asks up to two questions and calls the function only once a name has
 * been given. The map is changed in place, so a new item is there for the next question.
 */
#include "Features/MapEditor/Rules/Parameters/SelectSharedObjectFlow.h"

#include "Data/Texts/Keys/PlayRuleTextKeys.h"
#include "Data/Texts/RichTextHelper.h"
#include "Data/Texts/TextRepo.h"
#include "Features/MapEditor/Rules/Constants/ConstantEditor.h"
#include "Features/MapEditor/Rules/Prompts/PlayMapNameInputPopupOpener.h"
#include "Features/MapEditor/Rules/Prompts/SelectPopupOpener.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Features/MultiPlay/Model/Tokens/VariableTokens.h"

namespace Nimb::Game {

namespace {
// Stands in for a key in the option list, so no real item may have the key -1: choosing it would
// lead to the prompt for a name.
constexpr int createNew = -1;
}

// The two member pointers let one body serve variables, scores and events: id reads the key of an
// item, next asks the map for a free one.
template <class Item, class Type, class Key>
SelectSharedObjectFlow::Choices SelectSharedObjectFlow::ListOf(const ParameterType& kind,
                                                               std::vector<std::shared_ptr<Item>>& items, Type type,
                                                               Key Item::* id, Key (PlayMapEdited::*next)() const) {
    Choices choices{kind};
    for (const auto& item : items) {
        if (item->Type == type) choices.Options.push_back({item->Name, ((*item).*id).GetValue()});
    }
    // Runs after ListOf has returned, hence the copies of type and next. The list is held by
    // reference because the new item must land in the map itself, which has to outlive the
    // question.
    choices.Create = [=, this, &items](std::string name) {
        // Others of the same family count as well.
        const Key key = (_playMap.*next)();
        // The values go in by position, so Item must take its type, key and name in this order.
        items.push_back(std::make_shared<Item>(Item{type, key, std::move(name)}));
        return key.GetValue();
    };
    return choices;
}

Task<GlobalVariableKey> SelectSharedObjectFlow::SelectGlobalVariableAsync(Question question) {
    auto choices = ListOf(ParameterType::Of<GlobalScoreToken>(), _playMap.GlobalVariables, PlayVariableType::Int,
                          &PlayGlobalVariableEdited::VariableId, &PlayMapEdited::NextVariableId);
    co_return GlobalVariableKey(co_await SelectOrCreateAsync(std::move(question), std::move(choices)));
}
Task<GlobalVariableKey> SelectSharedObjectFlow::SelectGlobalSwitchAsync(Question question) {
    // Switches lie in the same list as scores and draw keys from the same source; only the type
    // Bool keeps the two apart.
    auto choices = ListOf(ParameterType::Of<GlobalSwitchToken>(), _playMap.GlobalVariables, PlayVariableType::Bool,
                          &PlayGlobalVariableEdited::VariableId, &PlayMapEdited::NextVariableId);
    co_return GlobalVariableKey(co_await SelectOrCreateAsync(std::move(question), std::move(choices)));
}
Task<PlayerScoreKey> SelectSharedObjectFlow::SelectPlayerScoreAsync(Question question) {
    auto choices = ListOf(ParameterType::Of<PlayerScoreToken>(), _playMap.PlayerScores, PlayVariableType::Int,
                          &PlayPlayerScoreEdited::ScoreId, &PlayMapEdited::NextScoreId);
    co_return PlayerScoreKey(co_await SelectOrCreateAsync(std::move(question), std::move(choices)));
}
Task<PlayerScoreKey> SelectSharedObjectFlow::SelectPlayerSwitchAsync(Question question) {
    auto choices = ListOf(ParameterType::Of<PlayerSwitchToken>(), _playMap.PlayerScores, PlayVariableType::Bool,
                          &PlayPlayerScoreEdited::ScoreId, &PlayMapEdited::NextScoreId);
    co_return PlayerScoreKey(co_await SelectOrCreateAsync(std::move(question), std::move(choices)));
}
Task<PlayEventKey> SelectSharedObjectFlow::SelectEventAsync(Question question) {
    auto choices = ListOf(ParameterType::Of<EventToken>(), _playMap.Events, PlayMapEventType::Signal,
                          &PlayEventEdited::EventId, &PlayMapEdited::NextEventId);
    co_return PlayEventKey(co_await SelectOrCreateAsync(std::move(question), std::move(choices)));
}
Task<PlayEventKey> SelectSharedObjectFlow::SelectHostMenuAsync(Question question) {
    constexpr int mostMenus = 6;
    auto choices = ListOf(ParameterType::Of<HostMenuTypeToken>(), _playMap.Events, PlayMapEventType::HostMenu,
                          &PlayEventEdited::EventId, &PlayMapEdited::NextEventId);
    // With five menus a sixth can still be made; with six the player can only choose among those
    // there.
    if (Count(choices.Options) >= mostMenus) choices.NewOption.reset();
    co_return PlayEventKey(co_await SelectOrCreateAsync(std::move(question), std::move(choices)));
}

Task<int> SelectSharedObjectFlow::SelectOrCreateAsync(Question question, Choices choices) {
    const auto colored = [&](const std::string& text) {
        return _textBuilder.GetColoredText(text, question.ParameterIndex);
    };
    // Names go through AsWritten before they are coloured, so that it works on the name alone and
    // not on what the colouring adds.
    for (auto& option : choices.Options) option.Text = colored(RichTextHelper::AsWritten(option.Text));
    if (choices.NewOption) {
        choices.Options.push_back({colored(_textRepo[PlayRuleTextKeys::CreateNew]), createNew, *choices.NewOption});
    }
    // A negative LastSelected must not reach the search, since -1 would match the option for a new
    // item. With keys 4 and 7, a last choice of 7 gives index 1.
    const int selected =
        question.LastSelected < 0
            ? NotFound
            : IndexOf(choices.Options, [&](const auto& option) { return option.Value == question.LastSelected; });
    const int key = co_await _selectPopupOpener.PromptAsync(question.Title, choices.Options, selected);
    if (key != createNew) co_return key;
    const std::string kind = _textBuilder.GetParameterNameWithoutParentheses(choices.Kind);
    // The name is awaited before Create runs, so cancelling here leaves the map as it was.
    co_return choices.Create(co_await _inputPopupOpener.PromptNameAsync(Format(PlayRuleTextKeys::NewItem, kind), ""));
}

// Only cancelling is swallowed, so SelectConstantAsync still returns the key of the constant it
// has added. Other exceptions reach the caller.
Task<> SelectSharedObjectFlow::WriteAsync(std::shared_ptr<IPlayConstant> constant) {
    try {
        co_await _constantEditor.WriteAsync(std::move(constant));
    } catch (const OperationCancelledException&) {
        // The rule speaks of it all the same, and shows that something is missing.
    }
}

}
