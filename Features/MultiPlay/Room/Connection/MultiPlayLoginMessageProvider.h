/*
 * Declares the provider of the login message, which others reach through
 * IMultiPlayLoginMessageProvider. It keeps references and no copies, so the records and tables
 * have to outlive it, and a change in them shows in the next message.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMembers.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Data {
class PreferenceCollection;
struct AddOnAccountCreationSettings;
}

namespace Nimb::Game {

class MultiPlayLoginMessageProvider : public Object, public IMultiPlayLoginMessageProvider {
public:
    using Interfaces = Types<IMultiPlayLoginMessageProvider>;

    MultiPlayLoginMessageProvider(const Model::UserRecord& user, const Model::MypoRecord& mypo,
                                  const PreferenceCollection& preferences,
                                  const Model::ProfileCardBackgroundInventory& backgrounds,
                                  const AddOnAccountCreationSettings& firstItems,
                                  const ProfileCardBackgroundItemTable& backgroundTable)
        : _user(user),
          _mypo(mypo),
          _preferences(preferences),
          _backgrounds(backgrounds),
          _firstItems(firstItems),
          _backgroundTable(backgroundTable) {}

    // Throws an ArgumentOutOfRangeException when the data give new players no background.
    LoginMessage Get() const override;

private:
    // Returns the number of the key, as the message carries it. Its exception passes through Get.
    int GetBackground() const;

    const Model::UserRecord& _user;
    const Model::MypoRecord& _mypo;
    // Holds the chosen pose and background. Either may be unset and then counts as 0.
    const PreferenceCollection& _preferences;
    // Gives an amount for a key, and more than zero means that the player has it.
    const Model::ProfileCardBackgroundInventory& _backgrounds;
    // Read only when the chosen background is not in the inventory.
    const AddOnAccountCreationSettings& _firstItems;
    // Used only for SortBy, which decides between the backgrounds in _firstItems.
    const ProfileCardBackgroundItemTable& _backgroundTable;
};

}
