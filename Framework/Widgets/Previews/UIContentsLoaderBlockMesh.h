#pragma once

#include "Base/Types/BlockKeys.h"
#include "Framework/Widgets/Previews/Turntable.h"

namespace Nimb::Data {
struct BlockDetailInfo;
}

namespace Nimb::Framework {

struct IBlockTemplateLoader;

// A preview of a block. What hangs on walls faces the player and bobs instead of turning.
class UIContentsLoaderBlockMesh : public Turntable {
public:
    void LoadContents(BlockKey key);
    // Stays empty for a block without a simple mesh.
    void LoadContents(const BlockDetailInfo& info);
    void UseRotation(bool useRotation) { _useRotation = useRotation; }

    void OnUpdate() override;
    static void Describe(ComponentRecord<UIContentsLoaderBlockMesh>& record);

private:
    Matrix4x4 MatrixFor(Vector3 size) const;

    Vector3 _wallRot{90, 0, 0};
    float _wallFrequency = 3;
    float _wallAmplitude = 0.01f;
    const BlockDetailTable* _blockDetailTable = nullptr;
    IBlockTemplateLoader* _blockTemplateLoader = nullptr;
    bool _isWallDeco = false;
};

}
