#pragma once

#include "Base/Records/BuildingBlueprint.h"
#include "Base/Records/RewardItems.h"
#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// Leads the player through building a blueprint.
struct BuildTutorialInfo {
    struct Step {
        // Plays by itself.
        bool Automatic = false;
        TextKey Description;

        static void Describe(Record<Step>& record);
    };

    // The blueprint.
    std::string TutorialTemplate;
    std::vector<Step> Steps;
    Base::RewardItems RewardItems;

    // Lets the game put up the automatic steps. Changes nothing when the blueprint has more steps than the tutorial.
    bool TryDirect(BuildingBlueprint& blueprint) const;
    static void Describe(Record<BuildTutorialInfo>& record);
};

class BuildTutorialTable
    : public UniqueKeyTable<BuildTutorialTable, BuildTutorialInfo, &BuildTutorialInfo::TutorialTemplate> {
public:
    using UniqueKeyTable::UniqueKeyTable;
    bool ContainsKey(const std::string& tutorialTemplate) const { return TryGetValue(tutorialTemplate); }
};

}
