#pragma once

#include <unordered_map>

#include "Engine/Tasks/Task.h"
#include "Features/MultiPlay/Model/Rules/RuleClass.h"
#include "Features/MultiPlay/Props/Fwd.h"
#include "Framework/Assets/Fwd.h"

namespace Nimb::Data {
class PlayPropAppearanceTable;
struct PlayPropAppearanceInfo;
}

namespace Nimb::Game {

// Knows what a Pipo can do with a prop, and so which conditions its rules can begin with.
class PlayPropTypeChecker : public Object {
public:
    PlayPropTypeChecker(const PlayPropAppearanceTable& propAppearanceTable,
                        const BlockTemplateLoader& blockTemplateLoader)
        : _propAppearanceTable(propAppearanceTable), _blockTemplateLoader(blockTemplateLoader) {}

    Task<SupportedInteractionType> CheckType(PlayPropAppearanceKey key);
    // Null for most blocks, which have no template for walks.
    Task<SceneObject*> TryLoadTemplate(const PlayPropAppearanceInfo& info) const;

private:
    const PlayPropAppearanceTable& _propAppearanceTable;
    const BlockTemplateLoader& _blockTemplateLoader;
    std::unordered_map<PlayPropAppearanceKey, SupportedInteractionType> _cache;
};

}
