/*
 * Declares the rendering types without defining them, so that headers which need just pointers or
 * references can do without the full includes.
 */
#pragma once

#include "Engine/Objects/Fwd.h"

namespace Nimb::Engine {

class Camera;
class DrawCommandList;
class DrawList;
class GraphicsContext;
class GraphicsDevice;
class Light;
class Material;
class MaterialPropertyBlock;
class Mesh;
class MeshFilter;
class MeshRenderer;
class ParticleSystem;
class RenderTexture;
class Renderer;
class Shader;
class ShaderValues;
class Sprite;
class SpriteRenderer;
class Texture;
class Texture2D;
struct Image;

}
