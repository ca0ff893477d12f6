/*
 * Keeps the accumulated counters, which are addressed by a key and an optional sub key. Commands
 * either set a counter, raise it by an amount, or name a place in the village whose prop is to be
 * counted. In the last case the site is resolved to a prop and then to its group, and the group's
 * counter goes up by one.
 */
#include "Base/Records/VillageLayout.h"
#include "Data/Tables/Village/IRestrictAreaChecker.h"
#include "Data/Tables/Village/ResourcePropTables.h"
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Records/Progress/AccumulatedCountRecordSet.h"
#include "Model/Transactions/Commands/ProgressCommands.h"

namespace Nimb::Model {

namespace {

class AccumulatedCommandCommitter : public Object, public ICommandCommitter {
public:
    AccumulatedCommandCommitter(const VillageLayout& villageLayout, AccumulatedCountRecordSet& accumulatedCounts,
                                const ResourcePropGroupTable& resourcePropGroups,
                                const IRestrictAreaChecker& restrictAreas)
        : _villageLayout(villageLayout),
          _accumulatedCounts(accumulatedCounts),
          _resourcePropGroups(resourcePropGroups),
          _restrictAreas(restrictAreas) {}

    std::vector<CommitMethod> IterateCommitMethods() override {
        return {
            BuildCommitMethod([this](const IncreaseAccumulatedCountCommand& command) {
                Increase(command.Key, command.SubKey, command.Amount);
            }),
            BuildCommitMethod([this](const SetAccumulatedCountCommand& command) {
                _accumulatedCounts.Set(command.Key, command.Amount, command.SubKey);
            }),
            BuildCommitMethod([this](const IncreaseAccumulatedResourcePropCommand& command) {
                IncreaseResourceProp(command.VillageSiteIndex);
            }),
            BuildCommitMethod([this](const IncreaseAccumulatedRestrictCorePropCommand& command) {
                // A restricted area is first translated to the site of its core prop. From there
                // on it counts like any other resource prop.
                IncreaseResourceProp(_restrictAreas.GetCorePropSiteIndex(command.RestrictAreaKey));
            }),
        };
    }

private:
    void Increase(AccumulatedPropertyKey key, std::optional<AccumulatedPropertySubKey> subKey, int amount) {
        // A counter need not exist beforehand: the first increase by 3 creates it with 3, and a
        // second one by 2 goes through Increase.
        if (_accumulatedCounts.Has(key, subKey)) {
            _accumulatedCounts.Increase(key, amount, subKey);
        } else {
            _accumulatedCounts.Add(key, amount, subKey);
        }
    }

    void IncreaseResourceProp(VillageSiteIndex site) {
        // The prop is looked up in the layout when the command is committed, so the site must
        // still hold the prop that is meant. Removing it from the layout earlier would leave the
        // wrong thing to count, or nothing.
        const ResourcePropGroupKey group = _resourcePropGroups.GetGroupKey(_villageLayout[site].PropKey);
        Increase(AccumulatedPropertyKey(EnumName(PlayEventType::GetResourcePropGroupKey)),
                 AccumulatedPropertySubKey(group.ToString()), 1);
    }

    const VillageLayout& _villageLayout;
    AccumulatedCountRecordSet& _accumulatedCounts;
    const ResourcePropGroupTable& _resourcePropGroups;
    const IRestrictAreaChecker& _restrictAreas;
};

const RegisterCommitter<AccumulatedCommandCommitter> registeredAccumulatedCommandCommitter;

}

}
