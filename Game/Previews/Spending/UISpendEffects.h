#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Framework/Looks/CustomTweens/GroupTweener.h"
#include "Framework/Widgets/Previews/UIContentsLoaderBlockMesh.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// How much of an item was paid or gained. Moves when it is filled.
class UISpendItemEffect : public Component {
public:
    // Without an icon the amount stands alone.
    void LoadContents(Sprite* icon, int amount);
    static void Describe(ComponentRecord<UISpendItemEffect>& record);

private:
    Handle<UIImage> _icon;
    Handle<UIText> _amountText;
    Handle<Framework::GroupTweenerBehaviour> _tweenerGroup;
};

class UISpendSpecialBlockEffect : public Component {
public:
    void LoadContents(const Data::BlockDetailInfo& info, int amount);
    static void Describe(ComponentRecord<UISpendSpecialBlockEffect>& record);

private:
    Handle<Framework::UIContentsLoaderBlockMesh> _blockMesh;
    Handle<Framework::GroupTweenerBehaviour> _tweener;
    Handle<UIText> _amountText;
};

}
