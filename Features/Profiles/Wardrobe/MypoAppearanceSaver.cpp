#include "Features/Profiles/Wardrobe/MypoAppearanceSaver.h"

#include "Data/Texts/Keys/PipoTextKeys.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/MypoApi.h"

namespace Nimb::Game {

Task<> MypoAppearanceSaver::RunAsync(PipoCostumeAppearance appearance, std::function<void()> onSaved) {
    const auto result = co_await IfAlive(*this, _mypoApi.UpdateMypoAppearanceAsync(appearance));
    TransactorUtils::Commit(_transactor, result);
    onSaved();
    _alert.Pop(MypoTextKeys::AlertSaveChangedCustomize);
}

}
