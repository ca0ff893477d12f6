/*
 * Turns the currency updates of an answer into commands: one that sets the new balance, then those
 * that count what was gained or spent. The balance command comes first in both overloads, and what
 * can throw for an unknown currency runs before the list is touched. An update with neither a gain
 * nor a spending yields the balance command alone.
 */
#include "Model/Transactions/UpdateResourceCommandUtils.h"

#include "Base/Types/Value.h"
#include "Model/Records/Wire/Amounts.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/WalletCommands.h"
#include "Protocol/Conversions.h"
#include "Protocol/Entities/ItemUpdateResult.pb.h"

namespace Nimb::Model::UpdateResourceCommandUtils {

std::shared_ptr<const ICommand> CreateCommand(CurrencyType type, const LongPair& amount, bool applyToUI) {
    // The type_identity argument only carries the class, as a lambda's template parameter is
    // awkward to name in a call. The pair is converted to the type of that class's FinalAmount, so
    // each currency keeps its own amount type.
    const auto create = [&]<class Command>(std::type_identity<Command>) -> std::shared_ptr<const ICommand> {
        return std::make_shared<const Command>(decltype(Command::FinalAmount)(amount), applyToUI);
    };
    switch (type) {
        case CurrencyType::GreenEssence: return create(std::type_identity<UpdateGreenEssenceCommand>());
        case CurrencyType::Crystal: return create(std::type_identity<UpdateCrystalCommand>());
        case CurrencyType::BlockPiece: return create(std::type_identity<UpdateBlockPieceCommand>());
        case CurrencyType::TourToken: return create(std::type_identity<UpdateTourTokenCommand>());
        case CurrencyType::CreatorCredit: return create(std::type_identity<UpdateCreatorCreditCommand>());
        case CurrencyType::BlockMileage: return create(std::type_identity<UpdateBlockMileageCommand>());
        case CurrencyType::CostumeMileage: return create(std::type_identity<UpdateCostumeMileageCommand>());
    }
    ThrowOutOfRange("type", static_cast<int>(type));
}

void AppendCommands(CommandList& commands, CurrencyType type, const Protocol::ProtoCurrencyUpdateResult& update,
                    bool applyToUI) {
    // CreateCommand throws before push_back runs, which leaves the list as it was for an unknown
    // currency.
    commands.push_back(CreateCommand(type, GetAfterAmount(update), applyToUI));
    const ItemCurrencyType item = CurrencyTypeParser::ToRepresentativeItemCurrencyType(type);
    // A gain takes precedence, and a spending is looked at only without one. Acquiring 50 adds one
    // command with 50. Consuming 30 adds two: the event one with 30, and the collecting one with
    // what GetDelta makes of the update.
    if (update.acquireamount() > 0) {
        commands.Add<IncreaseEventCollectingGetCurrencyCommand>(item, static_cast<int>(update.acquireamount()));
    } else if (update.consumeamount() > 0) {
        commands.Add<IncreaseEventCollectingSpendCurrencyCommand>(item, static_cast<int>(update.consumeamount()));
        commands.Add<IncreaseCollectingSpendCurrencyCommand>(item, static_cast<int>(GetDelta(update)));
    }
}

void AppendCommands(CommandList& commands, const Protocol::ProtoTimeCurrencyUpdateResult& update, bool applyToUI) {
    // Converted before anything is appended, so that a type that cannot be converted adds no
    // command.
    const TimeCurrencyType type = Protocol::ToTimeCurrencyType(update.timecurrencytype());
    commands.Add<UpdateTimeCurrencyCommand>(update, applyToUI);
    if (update.acquireamount() > 0) {
        commands.Add<IncreaseEventCollectingGetTimeCurrencyCommand>(type, static_cast<int>(update.acquireamount()));
    } else if (update.consumeamount() > 0) {
        commands.Add<IncreaseEventCollectingSpendTimeCurrencyCommand>(type, static_cast<int>(update.consumeamount()));
        commands.Add<IncreaseCollectingSpendTimeCurrencyCommand>(type, static_cast<int>(GetDelta(update)));
    }
}

}
