#include "Base/Types/PlayerTypes.h"
#include "Data/Texts/Localization.h"
#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

namespace {

// How to withdraw from a membership, which has to be said in Korea alone.
class UISubscriptionWithdrawalInfo : public Component {
public:
    void OnAwake() override { Owner().SetActive(Data::LanguageProvider::Get() == Base::NimbLanguage::Ko); }
};

const RegisterComponent<UISubscriptionWithdrawalInfo> registeredUISubscriptionWithdrawalInfo;

}

}
