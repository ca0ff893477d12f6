#include "Features/Profiles/Wardrobe/MypoAppearanceSaver.h"

#include "Data/Texts/Keys/PipoTextKeys.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/MypoApi.h"

namespace Nimb::Game {

Task<> MypoAppearanceSaver::RunAsync(PipoCostumeAppearance appearance) {
    const auto result = co_await IfAlive(*this, _mypoApi.UpdateMypoAppearanceAsync(appearance));
    TransactorUtils::Commit(_transactor, result);
    _alert.Pop(MypoTextKeys::AlertSaveChangedCustomize);
}

}
