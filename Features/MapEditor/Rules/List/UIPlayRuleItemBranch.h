#pragma once

#include "Base/Geometry/BitField.h"
#include "Engine/Interface/UIImage.h"
#include "Features/MapEditor/Rules/Fwd.h"

namespace Nimb::Game {

enum class PlayRuleItemType { Default, Add, Empty };

// The lines on one level before a row: straight on to the next rows, and round the corner to this one.
class UIPlayRuleItemBranch : public Component {
public:
    void SetColors(int level, int totalIndent, PlayRuleItemType itemType, BitField64 activeFlags);
    static void Describe(ComponentRecord<UIPlayRuleItemBranch>& record);

private:
    Handle<UIImage> _straightLine, _curvedLine;
    Color _activeColor = Color32(0x8F, 0xB5, 0xD6), _inactiveColor = Color32(0xDD, 0xE7, 0xEF);
};

}
