#include "Features/MultiPlay/Room/Messages/CommunicationMessage.h"

#include "Data/Texts/InputWeight.h"
#include "Features/MultiPlay/Room/Messages/Mentions.h"
#include "Features/MultiPlay/Room/Messages/WordMask.h"

namespace Nimb::Game {

Task<> CommunicationMessage::CheckChatAsync() {
    const int longest = Data::InputWeightValidator::ChatValidator.MaxWeight;
    if (auto shorter = Data::InputWeightCalculator::TryApplyCharacterLimit(Message, longest)) {
        Message = *std::move(shorter);
    }
    Message = co_await WordMask::MaskAsync(Language, Message);
}

// The filter would garble the ids of the players for whom it is.
Task<> CommunicationMessage::CheckRuleLineAsync() {
    Mentions mentions{.Rest = Message};
    if (Type == CommunicationType::PrivateMessage) mentions = Mentions::Read(Message);
    mentions.Rest = co_await WordMask::MaskOnceAsync(Language, mentions.Rest);
    Message = mentions.Write();
}

Task<> CommunicationMessage::CheckValidAsync() {
    if (Type == CommunicationType::Chat) return CheckChatAsync();
    const bool isFromMap = Type == CommunicationType::PublicMessage || Type == CommunicationType::PrivateMessage;
    // All else is the key of one of the game's own texts.
    return isFromMap ? CheckRuleLineAsync() : Task<>();
}

}
