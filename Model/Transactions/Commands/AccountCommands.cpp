/*
 * Builds two account commands from server messages, copying the values out so that the commands
 * hold no reference to the message.
 */
#include "Model/Transactions/Commands/AccountCommands.h"

#include "Protocol/Entities/ItemUpdateResult.pb.h"

namespace Nimb::Model {

UpdateReceivedVeskMasterExpCommand::UpdateReceivedVeskMasterExpCommand(
    const Protocol::ProtoVeskMasterExpUpdateResult& message)
    : BeforeVeskMasterExp(message.beforeaccumulatedexp()),
      AfterVeskMasterExp(message.afteraccumulatedexp()),
      BeforeLevel(message.beforelevel()),
      AfterLevel(message.afterlevel()) {}

ManagedFeaturesCommand::ManagedFeaturesCommand(const ProtoList<std::string>& keys) {
    // Order and duplicates are kept; an empty list gives a command without keys.
    for (const std::string& key : keys) UnlockedFeatures.emplace_back(key);
}

}
