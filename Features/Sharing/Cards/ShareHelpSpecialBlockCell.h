#pragma once

#include "Base/Types/BlockKeys.h"
#include "Engine/Interface/UIText.h"
#include "Features/Sharing/Fwd.h"

namespace Nimb::Framework {
class UIElementBlockGradeBadge;
}

namespace Nimb::Game {

// A block that is needed, by the name that the search knows. All parts may be missing.
class ShareHelpSpecialBlockCell : public Component {
public:
    void LoadContents(BlockKey key, int amount);
    static void Describe(ComponentRecord<ShareHelpSpecialBlockCell>& record);

private:
    Handle<UIText> _codeText;
    Handle<Framework::UIContentsLoaderBlockMesh> _blockIcon;
    Handle<Framework::UIElementAmount> _amount;
    Handle<Framework::UIElementBlockGradeBadge> _blockGrade;
    const BlockDetailTable* _blockDetailTable = nullptr;
};

}
