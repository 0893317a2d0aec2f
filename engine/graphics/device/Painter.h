#pragma once
// Collects triangles in world space and draws them in as few calls as the pictures' order allows.
// One serves the whole run: whoever draws begins a pass, adds pieces from back to front, and finishes it.

#include "engine/base/Math.h"

#include <cstdint>
#include <span>
#include <vector>

namespace Engine {

class Material;
class Mesh;

class Painter {
public:
    struct Vertex {
        Vector3 position;
        Vector2 coordinates;
        Color color;
    };

    static Painter& Get();

    // In a flat pass x and y alone decide what covers what, so that pieces which don't touch may change their order.
    void Begin(const float (&viewProjection)[16], bool isFlat);
    // One unit is one pixel of a target of this size, from its lower left corner.
    void BeginPixels(Vector2 size);
    // In this pass what is drawn takes the place of what was there, clear parts too.
    void ReplaceColors() { m_ReplacesColors = true; }
    void Finish();

    // The vertices to fill in, before anything else is added. The material must live until the pass is finished.
    Vertex* Add(const Material& material, size_t vertexCount, std::span<const uint32_t> triangles);
    // Room for quads: four vertices each, in a circle.
    Vertex* AddQuads(const Material& material, size_t count);
    void AddMesh(const Material& material, const Matrix& matrix, const Mesh& mesh);

private:
    struct Area {
        float left, bottom, right, top;
        bool Touches(const Area& other) const;
        void Include(const Area& other);
    };
    struct Piece {
        const Material* material;
        uint32_t firstVertex, vertexCount, firstIndex, indexCount;
        Area area;
        int next; // of the same batch, or -1
    };
    struct Batch {
        const Material* material;
        int first, last;
        uint32_t indexCount;
        Area area;
    };

    Area Measure(const Piece& piece) const;
    void FormBatches();
    Batch* FindBatchFor(const Piece& piece);
    bool IsCoveredBy(const Batch& batch, const Piece& piece) const;
    void Upload();

    float m_ViewProjection[16] = {};
    bool m_IsFlat = false;
    bool m_ReplacesColors = false;
    std::vector<Vertex> m_Vertices;
    std::vector<uint32_t> m_Indices, m_Ordered, m_QuadIndices;
    std::vector<Piece> m_Pieces;
    std::vector<Batch> m_Batches;

    uint32_t m_Context = 0;
    unsigned m_Array = 0, m_VertexBuffer = 0, m_IndexBuffer = 0;
};

} // namespace Engine
