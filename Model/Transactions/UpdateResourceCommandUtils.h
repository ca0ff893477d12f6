#pragma once

#include <memory>

#include "Base/Types/Amounts.h"
#include "Model/Transactions/Command.h"

// Answers tell the balance after a change. These turn it into commands for the wallet.
namespace Nimb::Model::UpdateResourceCommandUtils {

// The pair is the free and the paid part. Throws an ArgumentOutOfRangeException for what is no currency.
std::shared_ptr<const ICommand> CreateCommand(CurrencyType type, const LongPair& amount, bool applyToUI);

// These also count what was gained or spent for missions and events. Nothing is appended for a currency that the game
// does not know, which throws an ArgumentOutOfRangeException.
void AppendCommands(CommandList& commands, CurrencyType type, const Protocol::ProtoCurrencyUpdateResult& update,
                    bool applyToUI);
void AppendCommands(CommandList& commands, const Protocol::ProtoTimeCurrencyUpdateResult& update, bool applyToUI);

}
