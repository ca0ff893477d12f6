/*
 * Chooses the billing provider by the configured store name, and supplies the base version of the
 * mode call, which throws.
 */
#include "CorvishSDK/Core/QuintarelConfig.h"
#include "Features/Purchases/Billing/Stores/GalaxyStore.h"
#include "Features/Purchases/Billing/Stores/GoogleBillingProvider.h"
#include "Features/Purchases/Billing/Stores/OneStore.h"
#include "Features/Purchases/Billing/Stores/OtherStoreProvider.h"

namespace Nimb::Billing {

std::unique_ptr<IBillingProvider> MakeBillingProvider(IStoreListener& listener) {
    const std::string& store = QuintarelConfig::Get().store;
    if (store == "galaxystore") return std::make_unique<OtherStoreProvider<GalaxyStore>>(listener);
    if (store == "onestore") return std::make_unique<OtherStoreProvider<OneStore>>(listener);
    // Any other name, an empty one included, leads here.
    return std::make_unique<GoogleBillingProvider>(listener);
}

// OtherStoreProvider overrides this, and still calls it for a store class without ModeSetting,
// such as OneStore.
void IBillingProvider::SetOperationMode(OperationMode) {
    throw InvalidOperationException("Only the Galaxy Store has modes.");
}

}
