#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "Base/Types/PlayMapKeys.h"
#include "Engine/Tasks/Task.h"
#include "Features/MapEditor/Rules/Prompts/SelectPopupOption.h"
#include "Features/MultiPlay/Model/Constants/PlayRuleConstantRepo.h"

namespace Nimb::Game {

class ConstantEditor;
class PlayMapNameInputPopupOpener;
class PlayRuleTextBuilder;
class SelectPopupOpener;

// What a rule can speak of by its name: choose one that is there, or name a new one. Nothing is made when the player
// cancels either question. New texts and numbers are written next, which he may leave for later.
class SelectSharedObjectFlow : public Object {
public:
    struct Question {
        std::string Title;
        // The index of the parameter.
        int ParameterIndex = 0;
        // Below 0 when nothing was chosen before.
        int LastSelected = -1;
    };

    SelectSharedObjectFlow(PlayMapEdited& playMap, const PlayRuleTextBuilder& textBuilder, const TextRepo& textRepo,
                           SelectPopupOpener& selectPopupOpener, PlayMapNameInputPopupOpener& inputPopupOpener,
                           ConstantEditor& constantEditor)
        : _playMap(playMap),
          _textBuilder(textBuilder),
          _textRepo(textRepo),
          _selectPopupOpener(selectPopupOpener),
          _inputPopupOpener(inputPopupOpener),
          _constantEditor(constantEditor) {}

    Task<GlobalVariableKey> SelectGlobalVariableAsync(Question question);
    Task<GlobalVariableKey> SelectGlobalSwitchAsync(Question question);
    Task<PlayerScoreKey> SelectPlayerScoreAsync(Question question);
    Task<PlayerScoreKey> SelectPlayerSwitchAsync(Question question);
    Task<PlayEventKey> SelectEventAsync(Question question);
    // A room has place for six of them.
    Task<PlayEventKey> SelectHostMenuAsync(Question question);
    // The kind names a new one.
    template <class Constant>
    Task<ConstantKey> SelectConstantAsync(const ParameterType& kind, PlayRuleConstantRepo& constants,
                                          Question question) {
        Choices choices{kind};
        for (const auto& constant : constants.TryIterate<Constant>()) {
            choices.Options.push_back({constant->Name, constant->ConstId.GetValue(), SelectPopupOptionType::Constant});
        }
        choices.NewOption = SelectPopupOptionType::Constant | SelectPopupOptionType::CreateNew;
        std::shared_ptr<IPlayConstant> made;
        choices.Create = [&](std::string name) {
            made = constants.Add<Constant>(std::move(name));
            return made->ConstId.GetValue();
        };
        const ConstantKey chosen(co_await SelectOrCreateAsync(std::move(question), std::move(choices)));
        if (made) co_await WriteAsync(made);
        co_return chosen;
    }

private:
    struct Choices {
        const ParameterType& Kind;
        std::vector<SelectPopupOption<int>> Options = {};
        // Nothing when there can be no more of them.
        std::optional<SelectPopupOptionType> NewOption = SelectPopupOptionType::CreateNew;
        // Gives the key of the new one.
        std::function<int(std::string name)> Create = {};
    };
    template <class Item, class Type, class Key>
    Choices ListOf(const ParameterType& kind, std::vector<std::shared_ptr<Item>>& items, Type type, Key Item::* id,
                   Key (PlayMapEdited::*next)() const);
    Task<int> SelectOrCreateAsync(Question question, Choices choices);
    Task<> WriteAsync(std::shared_ptr<IPlayConstant> constant);

    PlayMapEdited& _playMap;
    const PlayRuleTextBuilder& _textBuilder;
    const TextRepo& _textRepo;
    SelectPopupOpener& _selectPopupOpener;
    PlayMapNameInputPopupOpener& _inputPopupOpener;
    ConstantEditor& _constantEditor;
};

}
