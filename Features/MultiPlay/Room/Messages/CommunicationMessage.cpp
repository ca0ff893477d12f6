#include "Features/MultiPlay/Room/Messages/CommunicationMessage.h"

#include <map>

#include "CorvishSDK/Core/State.h"
#include "Data/Texts/InputWeight.h"
#include "Features/MultiPlay/Room/Messages/Mentions.h"
#include "Game/Accounts/WordFilter.h"

namespace Nimb::Game {

namespace {

Task<std::string> MaskAsync(std::string language, std::string text) {
    const auto verdict = co_await ApiCallMsgWordFilterChat::PostAsync({.language = std::move(language), .text = text});
    co_return verdict.filtered_words.empty() ? text : verdict.masked_text;
}

// Rules say the same again and again, and often to several players at once.
struct RuleLines {
    Task<std::string> MaskOnce(const std::string& language, const std::string& text) {
        const auto known = _masked.find({language, text});
        // Without an answer, the next time asks again.
        if (known != _masked.end() && !known->second.Error()) return known->second;
        return _masked.insert_or_assign({language, text}, MaskAsync(language, text)).first->second;
    }

private:
    std::map<std::pair<std::string, std::string>, Task<std::string>> _masked;
};

}

Task<> CommunicationMessage::CheckChatAsync() {
    const int longest = Data::InputWeightValidator::ChatValidator.MaxWeight;
    if (auto shorter = Data::InputWeightCalculator::TryApplyCharacterLimit(Message, longest)) {
        Message = *std::move(shorter);
    }
    Message = co_await MaskAsync(Language, Message);
}

// The filter would garble the ids of the players for whom it is.
Task<> CommunicationMessage::CheckRuleLineAsync() {
    Mentions mentions{.Rest = Message};
    if (Type == CommunicationType::PrivateMessage) mentions = Mentions::Read(Message);
    mentions.Rest = co_await CorvishSDK::State<RuleLines>().MaskOnce(Language, mentions.Rest);
    Message = mentions.Write();
}

Task<> CommunicationMessage::CheckValidAsync() {
    if (Type == CommunicationType::Chat) return CheckChatAsync();
    const bool isFromMap = Type == CommunicationType::PublicMessage || Type == CommunicationType::PrivateMessage;
    // All else is the key of one of the game's own texts.
    return isFromMap ? CheckRuleLineAsync() : Task<>();
}

}
