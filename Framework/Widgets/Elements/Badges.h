/*
 * Declares three independent badges, each with one handle that its load method writes to. The
 * handles are recorded fields and have to be set before anything is loaded.
 */
#pragma once

#include "Base/Types/LevelKeys.h"
#include "Data/Tables/BlockGrade.h"
#include "Engine/Interface/UIText.h"
#include "Framework/Widgets/Fwd.h"

// Small signs of what something is.
namespace Nimb::Data {
// Declared without its values, which spares users of this header the blueprint tables. Code that
// compares sources has to include those.
enum class BlueprintSource;
}

namespace Nimb::Framework {

class UIElementRequireHomeLevel : public Component {
public:
    void LoadContents(Level level);
    static void Describe(ComponentRecord<UIElementRequireHomeLevel>& record);

private:
    Handle<UIText> _levelText;
};

// Who made a blueprint. Those of players leave it as it is.
class UIElementHjwIcon : public Component {
public:
    void LoadContents(BlueprintSource source);
    static void Describe(ComponentRecord<UIElementHjwIcon>& record);

private:
    Handle<SimpleFSMController> _simpleFSMController;
};

class UIElementBlockGradeBadge : public Component {
public:
    void LoadContent(BlockGrade grade);
    static void Describe(ComponentRecord<UIElementBlockGradeBadge>& record);

private:
    Handle<UIElementImageAsync> _imageAsync;
};

}
