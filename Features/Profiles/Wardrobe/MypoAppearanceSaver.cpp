/*
 * Saves a changed appearance through the network and, once the commit has been awaited, tells the
 * caller and the player.
 */
#include "Features/Profiles/Wardrobe/MypoAppearanceSaver.h"

#include "Data/Texts/Keys/PipoTextKeys.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/MypoApi.h"

namespace Nimb::Game {

Task<> MypoAppearanceSaver::RunAsync(PipoCostumeAppearance appearance, std::function<void()> onSaved) {
    co_await CommitAsync(_transactor, _mypoApi.UpdateMypoAppearanceAsync(appearance));
    // Called without a check, so the caller must pass a function that is not empty.
    onSaved();
    _alert.Pop(MypoTextKeys::AlertSaveChangedCustomize);
}

}
