/*
 * Asks the player for the parts of a parameter and builds a new token from the answers.
 * OpenParameterSelectPopupAsync finds the function for the token class in a table built once; the
 * entry casts the previous token to that class and runs the function, which asks through Picking
 * and its services. The previous token serves only to fill in the prompts and is never changed, so
 * cancelling halfway leaves the rule as it was. A new class of tokens needs a function here and an
 * entry in All.
 */
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Tables/PlayMaps/PlayMapTables.h"
#include "Data/Texts/Keys/PlayRuleTextKeys.h"
#include "Features/MapEditor/Rules/Looks/StockSelectionPopupOpener.h"
#include "Features/MapEditor/Rules/Parameters/Picking.h"
#include "Features/MapEditor/Rules/Prompts/PlayMapNameInputPopupOpener.h"
#include "Features/MapEditor/Rules/TokenFunctions.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Features/MultiPlay/Model/Tokens/StockTokens.h"
#include "Framework/Screens/Inputs/InputPopupOpener.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"

// What is asked for each class of tokens. The last one is null when the parameter was empty or of another class.
namespace Nimb::Game::ParameterQuestions {

namespace {

using Keys = PlayRuleTextKeys;
template <class Token>
using Pointer = std::shared_ptr<Token>;

// Member is a pointer to a member, as in &DirectionToken::Dir. Without a previous token the result
// is empty, so the prompt has no earlier choice to start from.
template <class Token, auto Member>
auto ValueOf(const Pointer<Token>& last) {
    return last ? std::optional(last.get()->*Member) : std::nullopt;
}
// The same for tokens within tokens: without a previous one, the result is a null pointer of the
// member's type.
template <class Token, auto Member>
auto InnerOf(const Pointer<Token>& last) {
    return last ? last.get()->*Member : std::decay_t<decltype(last.get()->*Member)>();
}

// What the places around provide.
template <class Token>
Task<Pointer<Token>> AskContext(Picking pick, Pointer<Token> last) {
    const auto lastId = last ? std::optional(last->GetContextId()) : std::nullopt;
    // Goes through pick.Context, which is null for conditions, so tokens of this kind must not be
    // asked for there.
    const ContextObjectId id = co_await pick.Services.Lists.PromptSelectContextAsync(
        pick.Title(), Token::RequireContext, *pick.Context, pick.Index, lastId);
    co_return NewToken<Token>(id.ContextSubType, id.ProviderId);
}

// The type of Member decides what is offered, so a token with a single enum needs no function of
// its own, just an entry in All.
template <class Token, auto Member>
Task<Pointer<Token>> AskChoice(Picking pick, Pointer<Token> last) {
    co_return NewToken<Token>(co_await pick.AskAsync(ValueOf<Token, Member>(last)));
}

// There is nothing to choose, but the table wants a task from every function.
Task<Pointer<AllPlayersToken>> AskNothing(Picking, Pointer<AllPlayersToken>) { co_return NewToken<AllPlayersToken>(); }

// The texts are taken by reference and read inside the coroutine, so they have to outlive the
// call, as the constants in Keys do.
template <class Token>
Task<Pointer<Token>> AskYesOrNo(Picking pick, const ClientTextKey& yes, const ClientTextKey& no, Pointer<Token> last) {
    // Also the index of the preselected option: 0 for yes, 1 for no. Without a previous token it
    // is yes.
    const bool isNo = last && !last->Value;
    co_return NewToken<Token>(
        co_await pick.AskAsync<bool>({{pick.Colored(yes), true}, {pick.Colored(no), false}}, isNo));
}
Task<Pointer<BooleanToken>> AskBoolean(Picking pick, Pointer<BooleanToken> last) {
    return AskYesOrNo(std::move(pick), Keys::True, Keys::False, std::move(last));
}
Task<Pointer<EqualsToken>> AskEquals(Picking pick, Pointer<EqualsToken> last) {
    return AskYesOrNo(std::move(pick), Keys::EqualsTrue, Keys::EqualsFalse, std::move(last));
}

Task<Pointer<TeamToken>> AskTeam(Picking pick, Pointer<TeamToken> last) {
    std::vector<SelectPopupOption<Team>> options;
    for (int i = 0; i < pick.Services.Names.PlayMap.Settings.TeamCount(); ++i) {
        // Players count from 1, the values from 0: with two teams, the options 1 and 2 stand for
        // the teams 0 and 1. The options are in the order of the values, so a team is also its own
        // index below.
        options.push_back({pick.Colored(Format(Keys::TeamToken, i + 1)), static_cast<Team>(i)});
    }
    co_return NewToken<TeamToken>(
        co_await pick.AskAsync(std::move(options), last ? static_cast<int>(last->Team) : NotFound));
}
Task<Pointer<AllPlayersInTeamToken>> AskWholeTeam(Picking pick, Pointer<AllPlayersInTeamToken> last) {
    co_return NewToken<AllPlayersInTeamToken>(co_await pick.AskInnerAsync(
        InnerOf<AllPlayersInTeamToken, &AllPlayersInTeamToken::Team>(last), pick.TextFormat.ToFormat(*pick.Type)));
}

// So many of the players, or a part of them.
struct Selected {
    RandomSelectPlayerToken::SelectType Type;
    int Value;
};
// Serves both tokens that have a Type and a Value. The references stay valid while this waits,
// because the callers await it at once and keep both in their own coroutine.
template <class Token>
Task<Selected> AskSelected(const Picking& pick, const Pointer<Token>& last) {
    const auto type = co_await pick.AskAsync(ValueOf<Token, &Token::Type>(last));
    // The old value means something only under the old type. If 50 was a part of the players,
    // choosing a number of players starts at 0 instead of 50.
    const int before = last && last->Type == type ? last->Value : 0;
    co_return {type, co_await pick.Services.Inputs.PromptNumberAsync(
                         pick.Say(ParameterTypeTextKeys::RandomSelectPlayerToken), before)};
}
Task<Pointer<RandomSelectPlayerToken>> AskSomePlayers(Picking pick, Pointer<RandomSelectPlayerToken> last) {
    const Selected selected = co_await AskSelected(pick, last);
    co_return NewToken<RandomSelectPlayerToken>(selected.Type, selected.Value);
}
Task<Pointer<RandomSelectPlayerInTeamToken>> AskSomeOfTeam(Picking pick, Pointer<RandomSelectPlayerInTeamToken> last) {
    auto team =
        co_await pick.AskInnerAsync(InnerOf<RandomSelectPlayerInTeamToken, &RandomSelectPlayerInTeamToken::Team>(last),
                                    pick.TextFormat.ToFormat(*pick.Type));
    // The team is asked for first, then the type and the number, so cancelling any of them yields
    // no token.
    const Selected selected = co_await AskSelected(pick, last);
    co_return NewToken<RandomSelectPlayerInTeamToken>(std::move(team), selected.Type, selected.Value);
}

Task<Pointer<SceneIndexToken>> AskScene(Picking pick, Pointer<SceneIndexToken> last) {
    std::vector<SelectPopupOption<int>> options;
    for (int i = 0; i < Count(pick.Services.Names.PlayMap.Scenes); ++i) {
        // The text counts from 1 while the token keeps the index from 0, which is also the
        // position in the list.
        options.push_back({pick.Colored(Format(Keys::SceneIndexFormat, i + 1)), i});
    }
    co_return NewToken<SceneIndexToken>(co_await pick.AskAsync(std::move(options), last ? last->Value : NotFound));
}

template <class Value>
int IndexOfOption(const std::vector<SelectPopupOption<Value>>& options, const std::optional<Value>& value) {
    // An empty optional equals no option, and neither does a value that is no longer offered, so
    // both give NotFound and nothing is preselected.
    return IndexOf(options, [&](const auto& option) { return option.Value == value; });
}
Task<Pointer<DialogueSpeakerPoseToken>> AskPose(Picking pick, Pointer<DialogueSpeakerPoseToken> last) {
    std::vector<SelectPopupOption<std::string>> options;
    // The player reads the text, but the token stores the name of the animation.
    for (const auto& pose : pick.Services.Names.Poses) options.push_back({pick.Colored(pose.Text), pose.Animation});
    const int selected =
        IndexOfOption(options, ValueOf<DialogueSpeakerPoseToken, &DialogueSpeakerPoseToken::Pose>(last));
    co_return NewToken<DialogueSpeakerPoseToken>(co_await pick.AskAsync(std::move(options), selected));
}
Task<Pointer<PerkPipoToken>> AskPipo(Picking pick, Pointer<PerkPipoToken> last) {
    std::vector<SelectPopupOption<PerkKey>> options;
    // Only the pipos in the record set are offered. A previous one that is not among them is
    // simply not preselected.
    for (const auto& pipo : pick.Services.PerkPipos) {
        options.push_back({pick.Colored(pick.Services.Names.PerkPipos[pipo->PerkKey()].Name), pipo->PerkKey()});
    }
    const int selected = IndexOfOption(options, ValueOf<PerkPipoToken, &PerkPipoToken::PerkKey>(last));
    co_return NewToken<PerkPipoToken>(co_await pick.AskAsync(std::move(options), selected));
}
Task<Pointer<PropAppearanceToken>> AskLooks(Picking pick, Pointer<PropAppearanceToken> last) {
    co_return NewToken<PropAppearanceToken>(co_await pick.Services.Looks.SelectPropAppearanceAsync(
        ValueOf<PropAppearanceToken, &PropAppearanceToken::AppearanceKey>(last)));
}

Task<Pointer<RawNumberToken>> AskNumber(Picking pick, Pointer<RawNumberToken> last) {
    co_return NewToken<RawNumberToken>(co_await pick.Services.Inputs.PromptNumberAsync(
        pick.Say(ParameterTypeTextKeys::RawNumberToken), last ? last->Value : 0));
}
Task<Pointer<RandomSelectNumberToken>> AskRandomNumber(Picking pick, Pointer<RandomSelectNumberToken> last) {
    // Starts with both numbers missing and is filled answer by answer, so that the sentence above
    // the second prompt can already contain the first number. It is a new token, so the previous
    // one keeps its numbers if the player cancels.
    auto partial = NewToken<RandomSelectNumberToken>(nullptr, nullptr);
    partial->NumberA = co_await pick.AskInnerAsync(
        InnerOf<RandomSelectNumberToken, &RandomSelectNumberToken::NumberA>(last), pick.With(partial));
    partial->NumberB = co_await pick.AskInnerAsync(
        InnerOf<RandomSelectNumberToken, &RandomSelectNumberToken::NumberB>(last), pick.With(partial));
    co_return partial;
}

// The last part gives the key a name.
template <class Token, auto Member, auto Select>
Task<Pointer<Token>> AskShared(Picking pick, Pointer<Token> last) {
    // Stands for no previous key.
    const int before = last ? (last.get()->*Member).GetValue() : -1;
    // Select is a pointer to a member function of the flow, so one template serves each kind of
    // shared object and the table says which prompt belongs to it.
    co_return NewToken<Token>(co_await (pick.Services.SharedObjects.*Select)({pick.Title(), pick.Index, before}));
}
// Copies are called by the word for what they are copies of.
template <class Token, class Constant, class Kind = Token>
Task<Pointer<Token>> AskConstant(Picking pick, Pointer<Token> last) {
    // Kind differs from Token for copies alone: ConstAreaStockInstanceToken is asked for under the
    // name of ConstAreaStockToken, while the constant is still a PlayConstantAreaStockInstance.
    const int before = last ? last->ConstKey.GetValue() : -1;
    co_return NewToken<Token>(co_await pick.Services.SharedObjects.SelectConstantAsync<Constant>(
        ParameterType::Of<Kind>(), *pick.Constants, {pick.Title(), pick.Index, before}));
}

// Tokens that say no more than the one within them.
template <class Token, auto Member>
Task<Pointer<Token>> AskWrapped(Picking pick, Pointer<Token> last) {
    // The token with null inside is there for the sentence, which has a gap where the answer will
    // go. The result is a second token.
    co_return NewToken<Token>(
        co_await pick.AskInnerAsync(InnerOf<Token, Member>(last), pick.With(NewToken<Token>(nullptr))));
}

Task<Pointer<NumberFromPlayerScoreToken>> AskValueOfPlayer(Picking pick, Pointer<NumberFromPlayerScoreToken> last) {
    using Token = NumberFromPlayerScoreToken;
    auto partial = NewToken<Token>(nullptr, nullptr);
    // The player comes before the score, so the second sentence can name the player already.
    partial->PlayerInContextToken =
        co_await pick.AskInnerAsync(InnerOf<Token, &Token::PlayerInContextToken>(last), pick.With(partial));
    partial->PlayerScoreToken =
        co_await pick.AskInnerAsync(InnerOf<Token, &Token::PlayerScoreToken>(last), pick.With(partial));
    co_return partial;
}

Task<Pointer<ComparisonOperatorToken>> AskComparison(Picking pick, Pointer<ComparisonOperatorToken> last) {
    using Token = ComparisonOperatorToken;
    // The operator is a placeholder until the first answer. It is not shown as chosen, since the
    // first prompt uses the title alone.
    auto partial = NewToken<Token>(PlayConditionOperator(), nullptr);
    // Each operator is named by the text of a token that has it and no operand, so the options
    // read like the finished sentence. The lambda refers to pick, which lives in this coroutine
    // until the prompt is over.
    const auto nameOf = [&](PlayConditionOperator comparison) {
        const auto named = NewToken<Token>(comparison, nullptr);
        return pick.Services.TextBuilder.CreateText(named.get(), *pick.Type, *pick.Constants);
    };
    partial->Operator = co_await pick.Services.Lists.PromptSelectEnumAsync<PlayConditionOperator>(
        pick.Title(), nameOf, pick.Index, ValueOf<Token, &Token::Operator>(last));
    // Asked after the operator, so that the sentence contains the comparison by now.
    partial->Operand =
        co_await pick.AskAnyAsync(pick.Title(), InnerOf<Token, &Token::Operand>(last), pick.With(partial));
    co_return partial;
}

Task<Pointer<PlayerBasedDirectionToken>> AskFromPlayer(Picking pick, Pointer<PlayerBasedDirectionToken> last) {
    using Token = PlayerBasedDirectionToken;
    auto player =
        co_await pick.AskAnyAsync(pick.Title(ParameterType::Of<IPlayerTypeToken>()),
                                  InnerOf<Token, &Token::PlayerTypeToken>(last), pick.TextFormat.ToFormat(*pick.Type));
    co_return NewToken<Token>(std::move(player), co_await pick.AskAsync(ValueOf<Token, &Token::Dir>(last)));
}

Task<int> AskSettingValue(const Picking& pick, PlayerSettingType type, std::optional<int> before) {
    const IPlaySettingProperty& property = *pick.Services.Names.Settings.PlayerSettings().At(type);
    // The previous value wins; without one the prompt starts at the default of the setting.
    const int current = before.value_or(property.DefaultInt());
    if (const auto* slider = dynamic_cast<const PlaySettingSlider*>(&property)) {
        return pick.Services.Sliders.PromptAsync(ChoiceText(type), current, slider->DefaultValue,
                                                 {slider->Min, slider->Max});
    }
    // A setting is a slider or a selector. The cast to a reference throws std::bad_cast for
    // anything else, rather than going on with a null pointer.
    const auto& selector = dynamic_cast<const PlaySettingSelector&>(property);
    std::vector<SelectPopupOption<int>> options;
    for (int i = 0; i < Count(selector.Options); ++i) {
        // The value of a selector is the index of its option, so current can also serve as the
        // index to preselect.
        options.push_back({pick.Say(TextKey(selector.OptionText(i))), i});
    }
    return pick.Services.Lists.PromptAsync(pick.Say(ChoiceText(type)), std::move(options), current);
}
Task<Pointer<PlayerSettingToken>> AskSetting(Picking pick, Pointer<PlayerSettingToken> last) {
    const auto type = co_await pick.AskAsync(ValueOf<PlayerSettingToken, &PlayerSettingToken::Type>(last));
    std::optional<int> before;
    // Values of different settings do not compare. If a slider stood at 8 and the player now picks
    // a selector, before stays empty and the selector starts at its default, not at option 8.
    if (last && last->Type == type && last->Value) before = last->Value->Value;
    co_return NewToken<PlayerSettingToken>(type,
                                           NewToken<RawNumberToken>(co_await AskSettingValue(pick, type, before)));
}

using Flow = SelectSharedObjectFlow;
using Ask = Task<TokenPointer> (*)(Picking pick);
using AskByClass = std::unordered_map<const ParameterType*, Ask>;

// Function is called as a template argument; the unnamed parameter is there only to deduce Token
// from its type. As the lambda captures nothing, it converts to the plain function pointer that
// the table holds.
template <auto Function, class Token>
void Add(AskByClass& functions, Task<Pointer<Token>> (*)(Picking, Pointer<Token>)) {
    functions.emplace(&ParameterType::Of<Token>(), [](Picking pick) -> Task<TokenPointer> {
        // Gives null when the place was empty or held another class, which the functions take as
        // no previous token. It has to happen before pick is moved away.
        auto last = std::dynamic_pointer_cast<Token>(pick.Last);
        co_return co_await Function(std::move(pick), std::move(last));
    });
}
template <auto... Functions>
AskByClass Collect() {
    // One call of Add for each function. Should two functions return the same class of tokens,
    // emplace keeps the first.
    AskByClass functions;
    (Add<Functions>(functions, Functions), ...);
    return functions;
}

const AskByClass& All() {
    // Built on the first call and constant from then on; the language makes this initialization
    // safe across threads.
    static const AskByClass all =
        Collect<&AskContext<PlayerInContextToken>, &AskContext<AreaInstanceInContextToken>,
                &AskContext<PropInstanceInContextToken>, &AskContext<NumberInContextToken>, &AskNothing, &AskTeam,
                &AskWholeTeam, &AskSomePlayers, &AskSomeOfTeam, &AskBoolean, &AskEquals, &AskScene, &AskPose, &AskPipo,
                &AskLooks, &AskNumber, &AskRandomNumber, &AskValueOfPlayer, &AskComparison, &AskFromPlayer, &AskSetting,
                &AskChoice<ArithmeticOperatorToken, &ArithmeticOperatorToken::Operator>,
                &AskChoice<SwitchActionToken, &SwitchActionToken::SwitchAction>,
                &AskChoice<DirectionToken, &DirectionToken::Dir>,
                &AskChoice<FlashDisplayTypeToken, &FlashDisplayTypeToken::Type>,
                &AskChoice<PipoVfxTypeToken, &PipoVfxTypeToken::Type>, &AskChoice<OrderByToken, &OrderByToken::Type>,
                &AskChoice<DialogueSpeakerPositionToken, &DialogueSpeakerPositionToken::Type>,
                &AskShared<GlobalScoreToken, &GlobalScoreToken::GlobalScoreKey, &Flow::SelectGlobalVariableAsync>,
                &AskShared<GlobalSwitchToken, &GlobalSwitchToken::GlobalSwitchKey, &Flow::SelectGlobalSwitchAsync>,
                &AskShared<PlayerScoreToken, &PlayerScoreToken::ScoreKey, &Flow::SelectPlayerScoreAsync>,
                &AskShared<PlayerSwitchToken, &PlayerSwitchToken::SwitchKey, &Flow::SelectPlayerSwitchAsync>,
                &AskShared<EventToken, &EventToken::EventKey, &Flow::SelectEventAsync>,
                &AskShared<HostMenuTypeToken, &HostMenuTypeToken::EventId, &Flow::SelectHostMenuAsync>,
                &AskConstant<ConstNumberToken, PlayConstantNumber>, &AskConstant<ConstTextToken, PlayConstantText>,
                &AskConstant<ConstPropAppearanceToken, PlayConstantPropAppearance>,
                &AskConstant<ConstAreaStockToken, PlayConstantAreaStock>,
                &AskConstant<ConstPropStockToken, PlayConstantPropStock>,
                &AskConstant<ConstAreaStockInstanceToken, PlayConstantAreaStockInstance, ConstAreaStockToken>,
                &AskConstant<ConstPropStockInstanceToken, PlayConstantPropStockInstance, ConstPropStockToken>,
                &AskWrapped<InstanceFromConstAreaStockToken, &InstanceFromConstAreaStockToken::ConstAreaStockToken>,
                &AskWrapped<InstanceFromConstPropStockToken, &InstanceFromConstPropStockToken::ConstPropStockToken>,
                &AskWrapped<InstanceFromConstAreaStockInstanceToken,
                            &InstanceFromConstAreaStockInstanceToken::ConstAreaStockInstanceToken>,
                &AskWrapped<InstanceFromConstPropStockInstanceToken,
                            &InstanceFromConstPropStockInstanceToken::ConstPropStockInstanceToken>,
                &AskWrapped<NumberFromGlobalScoreToken, &NumberFromGlobalScoreToken::GlobalScoreToken>>();
    return all;
}

}

}

namespace Nimb::Game {

Task<TokenPointer> ParameterPicker::OpenParameterSelectPopupAsync(ParameterQuestion question) const {
    const auto& functions = ParameterQuestions::All();
    // The key is the address of the type, so Type has to point to the very object that
    // ParameterType::Of returns.
    const auto found = functions.find(question.Type);
    // Interfaces end up here too, since the table has entries for concrete classes.
    if (found == functions.end()) throw ArgumentOutOfRangeException("parameterType " + question.Type->Name);
    // The question is moved only now, after its type was read for the lookup. The services are
    // held by reference and have to live until the task is done.
    return found->second({std::move(question), *this, _services});
}

}
