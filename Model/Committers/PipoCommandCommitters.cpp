/*
 * Applies pipo commands to the player's costumes, perk pipos and collection books. Each class
 * returns a list of commit methods, one lambda per command type, and a registration object in the
 * unnamed namespace makes the class known to the registry. The lambdas capture the committer and
 * write through its references, so the committer and its records must outlive the methods it
 * returned. The committers hold no data of their own.
 */
#include "Data/Preferences/PreferenceCollection.h"
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Commands/PipoCommands.h"

namespace Nimb::Model {

namespace {

class MypoCommandCommitter : public Object, public ICommandCommitter {
public:
    MypoCommandCommitter(MypoRecord& mypo, CostumeItemInventory& costumes) : _mypo(mypo), _costumes(costumes) {}

    std::vector<CommitMethod> IterateCommitMethods() override {
        return {
            BuildCommitMethod([this](const UpdateMypoAppearanceCommand& command) {
                _mypo.SetCostumeAppearance(command.PipoCostumeAppearance);
            }),
            BuildCommitMethod([this](const ReplaceCostumeItemCommand& command) {
                // Sets the listed keys only, so a costume that the command does not name keeps its
                // amount. An amount of zero leaves the player without that item.
                for (const auto& item : command.Items) _costumes.Set(item.Key, item.Amount);
            }),
        };
    }

private:
    MypoRecord& _mypo;
    CostumeItemInventory& _costumes;
};

// Constructing this object during static initialization registers the class. Without it
// AllCommitters would not offer the class, and its commands would have no method here.
const RegisterCommitter<MypoCommandCommitter> registeredMypoCommandCommitter;

class PerkPipoCommandCommitter : public Object, public ICommandCommitter {
public:
    PerkPipoCommandCommitter(PerkPipoRecordSet& pipos, PreferenceCollection& preferences,
                             PipoFirstCollectRewardRecord& firstCollectRewards, const UserRecord& user)
        : _pipos(pipos), _preferences(preferences), _firstCollectRewards(firstCollectRewards), _user(user) {}

    std::vector<CommitMethod> IterateCommitMethods() override {
        return {
            BuildCommitMethod([this](const ApplyPerkPipoAddResultCommand& command) {
                ApplyPerkPipoAddResultCommitResult result;
                // Entries are applied in order and a key may occur twice. For a pipo not owned
                // yet, levels 1 and then 2 are told as Zero to 1 and 1 to 2.
                for (const auto& [key, level] : command.Pipos) {
                    // The command carries keys only, so the owner's Mid comes from the bound user.
                    const PerkPipoGuid guid{_user.Mid, key};
                    result.Add(guid, Apply(guid, level), level);
                }
                return result;
            }),
            BuildCommitMethod([this](const UpdatePipoLockStatusCommand& command) {
                for (const PerkKey key : command.PerkKeys) _pipos[key].SetState(command.LockStatus);
            }),
            BuildCommitMethod([this](const AddEncounteredPipoCommand& command) {
                // An encounter sets the same marks as a new pipo, but gives no first collect
                // reward here.
                _pipos.AddEncounteredPipo(command.PerkKey);
                ShowNewMarks();
            }),
            BuildCommitMethod([this](const ReceivePipoFirstCollectRewardCommand& command) {
                // Takes out the key that Apply put in when the pipo was new.
                _firstCollectRewards.Remove(command.PerkKey);
            }),
        };
    }

private:
    // Returns the level before.
    Level Apply(const PerkPipoGuid& guid, Level level) {
        // Writes the new level and returns the old one in one step. The level is replaced even by
        // a lower one, and a pipo already owned brings neither marks nor a reward.
        if (const auto pipo = _pipos.TryGet(guid)) return std::exchange(pipo->Level, level);
        _pipos.Add(std::make_shared<PerkPipoRecord>(guid, level));
        ShowNewMarks();
        _firstCollectRewards.Add(guid.PerkKey);
        // Zero tells the caller that the pipo was not owned before.
        return Level::Zero;
    }

    // The marks are preferences rather than records. Both are set together, and setting them again
    // changes nothing.
    void ShowNewMarks() {
        _preferences.EnableCollectionBookBridgePipoNewDot.Set(true);
        _preferences.EnableCollectionButtonNewDot.Set(true);
    }

    PerkPipoRecordSet& _pipos;
    PreferenceCollection& _preferences;
    PipoFirstCollectRewardRecord& _firstCollectRewards;
    const UserRecord& _user;
};

const RegisterCommitter<PerkPipoCommandCommitter> registeredPerkPipoCommandCommitter;

class PipoCollectionCommandCommitter : public Object, public ICommandCommitter {
public:
    explicit PipoCollectionCommandCommitter(PipoCollectionRecordSet& collections) : _collections(collections) {}

    std::vector<CommitMethod> IterateCommitMethods() override {
        return {BuildCommitMethod(
            [this](const UpdatePipoCollectionBookCommand& command) { _collections.Update(command.Record); })};
    }

private:
    PipoCollectionRecordSet& _collections;
};

const RegisterCommitter<PipoCollectionCommandCommitter> registeredPipoCollectionCommandCommitter;

}

}
