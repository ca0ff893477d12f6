#pragma once

#include <memory>

#include "Engine/Interface/UIText.h"
#include "Game/Previews/Blueprints/UIBlueprintGrade.h"

namespace Nimb::Game {

struct IPublishedBlueprintCell {
    virtual ~IPublishedBlueprintCell() = default;
    virtual const std::shared_ptr<BlueprintRecord>& Blueprint() const = 0;
};

// A blueprint in a list: its picture, its name and its grade. The blocks may come later than the rest.
class UIPublishedBlueprintCellPresenterBase : public Component, public IPublishedBlueprintCell {
public:
    const std::shared_ptr<BlueprintRecord>& Blueprint() const override { return _blueprint; }
    bool IsLoading(const BlueprintRecord& blueprint) const;
    // Until its blocks are there. False when it did not show so already.
    virtual bool LoadContentsAsLoading(const BlueprintRecord& blueprint);
    static void Describe(ComponentRecord<UIPublishedBlueprintCellPresenterBase>& record);

protected:
    void LoadContentsBase(std::shared_ptr<BlueprintRecord> blueprint);
    void SetPreviewImage(const StructureModelRecord& structureModelRecord);

private:
    Handle<BuildingPreviewImage> _previewImage;
    // May be missing.
    Handle<UIText> _attractionNameText;
    Handle<UIBlueprintGrade> _blueprintGrade;
    Handle<SceneObject> _loadingImage;
    std::shared_ptr<BlueprintRecord> _blueprint;
};

}
