#pragma once

#include "Data/Texts/TextRepoUtils.h"
#include "Features/MapEditor/Rules/Parameters/ParameterPicker.h"
#include "Features/MapEditor/Rules/Prompts/SelectPopupOpener.h"
#include "Features/MapEditor/Rules/Texts/ChoiceTexts.h"

namespace Nimb::Game {

// One parameter while it is chosen, with the questions that many of them ask.
struct Picking : ParameterQuestion {
    const ParameterPicker& Picker;
    const ParameterPicker::Services& Services;

    std::string Title() const { return Title(*Type); }
    std::string Title(const ParameterType& type) const { return TextFormat.ToString(type); }
    std::string Say(const FormattedTextKey& text) const { return TextRepoUtils::Format(Services.Names.TextRepo, text); }
    std::string Colored(const FormattedTextKey& text) const {
        return Services.TextBuilder.GetColoredText(Say(text), Index);
    }

    template <class Value>
    Task<Value> AskAsync(std::vector<SelectPopupOption<Value>> options, int selected) const {
        return Services.Lists.PromptAsync(Title(), std::move(options), selected);
    }
    // Among all values of an enumeration.
    template <class Value>
    Task<Value> AskAsync(std::optional<Value> last) const {
        return Services.Lists.PromptSelectEnumAsync<Value>(
            Title(), [this](Value value) { return Say(ChoiceText(value)); }, Index, last);
    }
    // By which class of tokens it is said, and then that token. The sentence shows what is known already.
    template <class Token>
    Task<std::shared_ptr<Token>> AskAnyAsync(std::string title, std::shared_ptr<Token> last,
                                             PlayRuleTextFormat textFormat) const {
        const ParameterType* type = co_await Services.Lists.PromptSelectParameterAsync(
            std::move(title), ParameterType::Of<Token>(), Context.get(), Index, last ? &last->TokenType() : nullptr);
        co_return std::dynamic_pointer_cast<Token>(co_await AskInnerAsync(*type, last, std::move(textFormat)));
    }
    // A token within the one that is chosen.
    template <class Token>
    Task<std::shared_ptr<Token>> AskInnerAsync(std::shared_ptr<Token> last, PlayRuleTextFormat textFormat) const {
        co_return std::static_pointer_cast<Token>(
            co_await AskInnerAsync(ParameterType::Of<Token>(), last, std::move(textFormat)));
    }
    // The sentence with what is known of a token.
    template <class Token>
    PlayRuleTextFormat With(const std::shared_ptr<Token>& partial) const {
        return TextFormat.ToFormat(*partial, *Constants);
    }

private:
    Task<TokenPointer> AskInnerAsync(const ParameterType& type, TokenPointer last,
                                     PlayRuleTextFormat textFormat) const {
        return Picker.OpenParameterSelectPopupAsync(
            {&type, std::move(last), Context, Constants, std::move(textFormat), Index});
    }
};

}
