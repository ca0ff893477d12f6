/*
 * Opens the detail popup of every action and condition type and fills each parameter by taps. For
 * each choice, Choose opens the parameter and picks an option, AnswerAll works through the popups
 * that follow, and CheckTexts reads the resulting sentence in both languages. Two sets run through
 * the whole test: one keeps parameter types from being explored twice, the other gathers the token
 * types that were made, to compare with all that exist at the end.
 */
#include "Features/MapEditor/Rules/Details/RuleDetailPopupOpener.h"
#include "Features/MapEditor/Rules/Details/UIRuleDetailPopup.h"
#include "Features/MapEditor/Rules/Looks/UIStockAppearanceSelectCellPresenter.h"
#include "Features/MapEditor/Rules/Prompts/UISelectPopupItem.h"
#include "Features/MapEditor/Rules/Tests/RuleEditorTest.h"
#include "Features/MapEditor/Rules/Texts/PlayRuleTextBuilder.h"
#include "Features/MultiPlay/Model/Contexts/PlayRuleContextEdited.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleIterator.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleTypes.h"
#include "Features/MultiPlay/Model/Tokens/NumberTokens.h"
#include "Framework/Screens/Inputs/UIInputPopup.h"

namespace Nimb::Game {

namespace {

template <class T>
std::vector<T*> FromTheTop(const SceneObject& popup) {
    std::vector<T*> items = popup.GetComponentsInChildren<T>();
    // Component order need not be the order on the screen, so the height decides.
    std::ranges::sort(items, std::ranges::greater(), [](const T* item) { return item->GetTransform().Position().y; });
    return items;
}

}

// Makes each condition and each action by taps, and for each parameter every kind that there is.
class Sentences : public RuleEditorTest {
protected:
    Sentences() {
        // Where everything is at hand that a place can provide.
        for (const auto& stock : Scene().Stocks) everything->Register(*stock);
        Register(*PlayRuleTypes::GetConditionType("CollideWithPlayer").Create());
        Register(*PlayRuleTypes::GetActionType("Loop").Create());
    }
    template <class Provider>
    void Register(const Provider& provider) {
        // Throws if the object provides no context, so a wrong type shows up at once.
        everything->Register(dynamic_cast<const IContextProvider&>(provider));
    }

    SceneObject& FrontPopup() {
        const auto popups = Framework::PopupStackUtils::GetAllPopupForActiveInHierarchy(Get<Framework::PopupStack>());
        // The last of the active popups is the one in front; there must be at least one.
        return popups.back()->Owner();
    }
    // Takes the first answer to all that follows.
    void AnswerAll(const UIRuleDetailPopup& detail) {
        for (int i = 0; i < 30; ++i) {
            SceneObject& popup = FrontPopup();
            // The detail popup is in front again, so all questions have been answered.
            if (&popup == &detail.Owner().GetTransform().Parent()->Owner()) return;
            if (const auto options = FromTheTop<UISelectPopupItem>(popup); !options.empty()) {
                TapOn(options.front()->Owner());
            } else if (const auto looks = popup.GetComponentsInChildren<UIStockAppearanceSelectCellPresenter>();
                       !looks.empty()) {
                TapOn(looks.front()->Owner());
                Confirm(popup);
            } else {
                // Neither a list nor a choice of looks, so it is taken for an input; "7" serves as
                // a text and as a number.
                SyntheticInput::Type("7");
                Frames(1);
                Confirm(popup);
            }
            Frames(2);
        }
        // Thirty popups without an end count as a loop. FAIL leaves just this method, and the test
        // goes on with the next choice.
        FAIL() << "The questions do not end.";
    }
    static void Confirm(const SceneObject& popup) {
        for (const Button* button : popup.GetComponentsInChildren<Button>()) {
            // Taps the first such button and stops; without one nothing is tapped.
            if (button->Owner().Name == "Confirm") return TapOn(button->Owner());
        }
    }

    void FillByTaps(UIRuleDetailPopup& detail) {
        IPlayRuleParameterHolder& holder = detail.ParameterHolder();
        for (int i = 0; i < holder.Count(); ++i) {
            // A parameter type met for the first time gets up to six of its options tried, a known
            // one just the first. Options beyond the sixth are not reached.
            const int kinds = tried.insert(&holder.GetType(i)).second ? 6 : 1;
            for (int kind = 0; kind < kinds; ++kind) Choose(detail, i, kind);
            EXPECT_TRUE(holder.Get(i)) << holder.GetType(i).Name;
        }
    }
    void Choose(UIRuleDetailPopup& detail, int index, int kind) {
        // The items are looked up at each choice, since their order on the screen gives the
        // parameter's index.
        TapOn(FromTheTop<UIRuleDetailParameterItem>(detail.Owner())[static_cast<std::size_t>(index)]->Owner());
        Frames(2);
        const auto options = FromTheTop<UISelectPopupItem>(FrontPopup());
        // With four options, kinds 4 and 5 tap nothing here, and AnswerAll then takes the first
        // option.
        if (kind < std::ssize(options)) TapOn(options[static_cast<std::size_t>(kind)]->Owner());
        AnswerAll(detail);
        for (const auto* token : PlayRuleIterator::IterateParameters(detail.ParameterHolder())) {
            // Tokens inside other tokens count too, and places not yet filled come as null.
            if (token) made.insert(&token->TokenType());
        }
        CheckTexts(detail.ParameterHolder());
    }
    void CheckTexts(const IPlayRuleParameterHolder& holder) {
        const auto& builder = editor.Resolve<PlayRuleTextBuilder>();
        const auto* action = dynamic_cast<const IPlayRuleAction*>(&holder);
        for (const char* language : {"en", "ko"}) {
            TextsOfGame::Language = language;
            const std::string text =
                action ? builder.CreateText(*action, Scene().RuleSet.Constants)
                       : builder.CreateText(dynamic_cast<const IPlayRuleCondition&>(holder), Scene().RuleSet.Constants);
            // Refuses leftover placeholders such as "{0}" or "$", tags with nothing between them
            // as in "<b></b>", a colon with nothing after it before a closing tag, and a blank
            // sentence.
            EXPECT_THAT(text, testing::Not(testing::ContainsRegex("[{}$]|><|: *</|^ *$"))) << language;
        }
        // The taps look for English labels, so the language must be back before the next one.
        TextsOfGame::Language = "en";
    }

    std::shared_ptr<PlayRuleContextEdited> everything = std::make_shared<PlayRuleContextEdited>();
    std::set<const ParameterType*> tried, made;
};

TEST_F(Sentences, HoldEveryKindOfParameter) {
    auto& opener = editor.Resolve<RuleDetailPopupOpener>();
    PlayRuleConstantRepo& constants = Scene().RuleSet.Constants;
    // Serves to create the actions; none of them is added to its sequence.
    PlayRule rule(PlayRuleConditionType::StartGame);
    for (const auto& [name, actionClass] : PlayRuleTypes::ActionTypes()) {
        SCOPED_TRACE(name);
        const auto opening = opener.OpenActionDetailPopupAsync(rule.CreateAction(*actionClass), everything, constants);
        Frames(4);
        FillByTaps(*opening.GetResult());
        // Closes the detail popup, so that the next one opens over the same screen.
        PressBack();
    }
    for (const auto& [name, conditionClass] : PlayRuleTypes::ConditionTypes()) {
        SCOPED_TRACE(name);
        const auto opening = opener.OpenConditionDetailPopupAsync(std::make_shared<PlayRule>(conditionClass->Type),
                                                                  RuleHolderInfo::Scene(), constants);
        Frames(4);
        FillByTaps(*opening.GetResult());
        PressBack();
    }
    // Gathers all names first, so that a failure lists every token type that no choice produced.
    std::vector<std::string> missing;
    for (const ParameterType* type : PlayRuleTypes::ParameterTokenTypes()) {
        if (!made.contains(type)) missing.push_back(type->Name);
    }
    EXPECT_THAT(missing, testing::IsEmpty());
}

}
