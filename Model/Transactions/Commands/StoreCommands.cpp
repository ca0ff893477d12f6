/*
 * Reads the purchase messages of the server into store commands. The constructors for a single
 * package and for a list share one helper, so both make their entries the same way. They differ in
 * HasPurchased.
 */
#include "Model/Transactions/Commands/StoreCommands.h"

#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

namespace {

// Takes the key out of the message and puts it beside the info, so an entry can be assigned
// without reading the message again.
UpdatePackagePurchaseInfoCommand::Info ReadPackagePurchase(const Protocol::ProtoPackagePurchaseInfo& message) {
    return {MerchandiseKey(message.key()), PackagePurchaseInfo(message)};
}

}

UpdatePackagePurchaseInfoCommand::UpdatePackagePurchaseInfoCommand(const Protocol::ProtoPackagePurchaseInfo& message)
    : PurchaseInfos{ReadPackagePurchase(message)}, HasPurchased(true) {}

// HasPurchased keeps its default of false, because a list tells the state and not a new purchase.
// Entries keep the order of the messages.
UpdatePackagePurchaseInfoCommand::UpdatePackagePurchaseInfoCommand(
    const ProtoList<Protocol::ProtoPackagePurchaseInfo>& messages) {
    for (const auto& message : messages) PurchaseInfos.push_back(ReadPackagePurchase(message));
}

UpdatePeriodicPurchaseInfoCommand::UpdatePeriodicPurchaseInfoCommand(const Protocol::ProtoPeriodicPurchaseInfo& message)
    : UpdatePeriodicPurchaseInfoCommand(Base::MerchandiseKey(message.key()), PeriodicPurchaseInfo(message)) {}

// Reads through Proto, which must therefore not be null. The key is made anew on each call.
MerchandiseLiteMembershipKey UpdateLiteMembershipPurchaseInfoCommand::Key() const {
    return MerchandiseLiteMembershipKey(Proto->membershiplitekey());
}

}
