/*
 * Declares the picture of a stock, which can also be drawn from an appearance key without a stock.
 */
#pragma once

#include "Base/Types/PlayMapKeys.h"
#include "Engine/Objects/Component.h"
#include "Features/MapEditor/Editing/Fwd.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Base {
class UIMeshRender;
}
namespace Nimb::Data {
class PlayPropAppearanceTable;
}

namespace Nimb::Game {

// What a stock looks like, in a small picture.
class UIStockPreview : public Component {
public:
    // Reads the stock once and does not follow it; callers load again after a change.
    void LoadContents(const IPlayStockEdited& stock);
    // A thing by its looks alone.
    void LoadContents(PlayPropAppearanceKey appearance);
    static void Describe(ComponentRecord<UIStockPreview>& record);

private:
    void ShowOnly(const Component& view) const;

    Handle<Base::UIMeshRender> _areaMeshRender;
    Handle<Framework::UIContentsLoaderBlockMesh> _blockInfo;
    Handle<Framework::UIContentsLoaderMeshObject> _prop;
    // Injected and borrowed, as is the table below.
    PlayStockAreaMeshRepo* _areaMeshRepo = nullptr;
    const PlayPropAppearanceTable* _propAppearanceTable = nullptr;
};

}
