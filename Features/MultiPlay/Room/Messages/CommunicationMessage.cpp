#include "Features/MultiPlay/Room/Messages/CommunicationMessage.h"

#include "Data/Texts/InputWeight.h"
#include "Game/Accounts/WordFilter.h"

namespace Nimb::Game {

// The rules' own lines hold keys and ids, which a filter would garble.
Task<> CommunicationMessage::CheckValidAsync() {
    if (Type != CommunicationType::Chat) co_return;
    const int longest = Data::InputWeightValidator::ChatValidator.MaxWeight;
    if (auto shorter = Data::InputWeightCalculator::TryApplyCharacterLimit(Message, longest)) {
        Message = *std::move(shorter);
    }
    const auto verdict = co_await ApiCallMsgWordFilterChat::PostAsync({.language = Language, .text = Message});
    if (!verdict.filtered_words.empty()) Message = verdict.masked_text;
}

}
