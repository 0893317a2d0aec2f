/*
 * Gathers pieces of geometry on the processor and sends them to GL together. Begin empties the
 * lists, the Add methods append vertices and indices, and Finish does the rest: FormBatches joins
 * pieces whose materials draw alike and writes their indices in drawing order, Upload sends the
 * buffers, and each batch becomes one draw call. The pieces of a batch are chained through
 * Piece::next, from Batch::first to Batch::last. As one Painter is shared, a second Begin before
 * Finish drops what the first pass had collected.
 */
#include "engine/graphics/device/Painter.h"

#include "engine/base/Static.h"
#include "engine/graphics/device/Device.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Mesh.h"

#include <GLES3/gl3.h>

#include <cstddef>

namespace Engine {

namespace {
Static<Painter> s_Painter;

// How many batches back a piece looks for its like. Busy screens alternate between a few pages and fonts.
constexpr int LongestLookBack = 16;
} // namespace

Painter& Painter::Get() {
    return *s_Painter;
}

void Painter::Begin(const float (&viewProjection)[16], bool isFlat) {
    std::copy_n(viewProjection, 16, m_ViewProjection);
    m_IsFlat = isFlat;
    // Each pass starts out blending, so ReplaceColors must be called after Begin.
    m_ReplacesColors = false;
    m_Vertices.clear();
    m_Indices.clear();
    m_Pieces.clear();
}

void Painter::BeginPixels(Vector2 size) {
    // Column by column, this maps 0 to -1 and the full size to 1. With a width of 800, x = 400
    // becomes 400 * 2 / 800 - 1 = 0, the middle.
    const float pixels[16] = {2.0f / size.x, 0, 0, 0, 0, 2.0f / size.y, 0, 0, 0, 0, 0, 0, -1, -1, 0, 1};
    Begin(pixels, true);
}

Painter::Vertex* Painter::Add(const Material& material, size_t vertexCount, std::span<const uint32_t> triangles) {
    Piece piece = {};
    piece.material = &material;
    piece.firstVertex = static_cast<uint32_t>(m_Vertices.size());
    piece.vertexCount = static_cast<uint32_t>(vertexCount);
    piece.firstIndex = static_cast<uint32_t>(m_Indices.size());
    piece.indexCount = static_cast<uint32_t>(triangles.size());
    m_Pieces.push_back(piece);
    // Callers count vertices from 0 within their piece. If 100 vertices are there already, the
    // triangle 0, 1, 2 is stored as 100, 101, 102.
    for (uint32_t index : triangles)
        m_Indices.push_back(piece.firstVertex + index);
    m_Vertices.resize(m_Vertices.size() + vertexCount);
    // The next Add may move the vector's storage, after which this pointer is no longer valid.
    return m_Vertices.data() + piece.firstVertex;
}

Painter::Vertex* Painter::AddQuads(const Material& material, size_t count) {
    // The indices follow the same pattern for any quads, so the list only grows and outlives the
    // pass. The second quad, for example, is 4, 5, 6, 4, 6, 7.
    for (uint32_t quad = m_QuadIndices.size() / 6; quad < count; ++quad)
        for (uint32_t corner : {0, 1, 2, 0, 2, 3})
            m_QuadIndices.push_back(quad * 4 + corner);
    return Add(material, count * 4, std::span(m_QuadIndices).first(count * 6));
}

void Painter::AddMesh(const Material& material, const Matrix& matrix, const Mesh& mesh) {
    const auto& positions = mesh.GetVertices();
    const auto& coordinates = mesh.GetCoordinates();
    const auto& colors = mesh.GetColors();
    // A mesh that is being rewritten may name vertices it doesn't have yet. It is left out, as its
    // indices would reach into the next piece or past the end.
    if (positions.empty() || !mesh.IsWhole()) return;
    Vertex* vertex = Add(material, positions.size(), mesh.GetTriangles());
    Color tint = material.GetTint();
    for (size_t i = 0; i < positions.size(); ++i, ++vertex) {
        vertex->position = matrix.Point(positions[i]);
        // Lists shorter than the vertices are allowed: missing coordinates are zero, and missing
        // colours leave the tint alone.
        vertex->coordinates = i < coordinates.size() ? coordinates[i] : Vector2();
        vertex->color = i < colors.size() ? colors[i] * tint : tint;
    }
}

void Painter::Finish() {
    if (m_Pieces.empty() || !Device::IsReady()) return;
    FormBatches();
    Upload();
    uint32_t first = 0;
    for (const Batch& batch : m_Batches) {
        if (batch.material->Use(m_ViewProjection)) {
            // This has to follow Use, which sets the blending that the material asks for.
            if (m_ReplacesColors) Device::UseBlend(BlendFactor::One, BlendFactor::Zero);
            glDrawElements(GL_TRIANGLES, batch.indexCount, GL_UNSIGNED_INT,
                           reinterpret_cast<const void*>(first * sizeof(uint32_t)));
            ++Device::Count().drawCalls;
        }
        // A batch that couldn't be drawn still has its indices in the buffer, so they are counted
        // all the same.
        first += batch.indexCount;
    }
    Device::Count().vertices += m_Vertices.size();
}

// For pieces with materials A, B, A in a flat pass, the third joins the first if it doesn't touch
// the second: the order becomes A, A, B in two batches. If it does touch, it gets a third batch
// and stays on top.
void Painter::FormBatches() {
    m_Batches.clear();
    m_Ordered.clear();
    for (int i = 0; i < int(m_Pieces.size()); ++i) {
        Piece& piece = m_Pieces[i];
        piece.next = -1;
        // Measured only now, as Add hands out vertices that the caller has yet to fill in.
        piece.area = Measure(piece);
        if (Batch* batch = FindBatchFor(piece)) {
            m_Pieces[batch->last].next = i;
            batch->last = i;
            batch->indexCount += piece.indexCount;
            batch->area.Include(piece.area);
        } else {
            m_Batches.push_back({piece.material, i, i, piece.indexCount, piece.area});
        }
    }
    for (const Batch& batch : m_Batches)
        for (int i = batch.first; i >= 0; i = m_Pieces[i].next) {
            const uint32_t* first = m_Indices.data() + m_Pieces[i].firstIndex;
            m_Ordered.insert(m_Ordered.end(), first, first + m_Pieces[i].indexCount);
        }
}

// The latest one of its kind, if nothing that was added since lies under the piece.
Painter::Batch* Painter::FindBatchFor(const Piece& piece) {
    // Outside a flat pass depth could matter, so only the latest batch may take the piece, which
    // leaves the order as it was.
    int latest = int(m_Batches.size()) - 1, earliest = m_IsFlat ? latest - LongestLookBack : latest;
    for (int i = latest; i >= std::max(earliest, 0); --i) {
        if (m_Batches[i].material->DrawsLike(*piece.material)) return &m_Batches[i];
        if (IsCoveredBy(m_Batches[i], piece)) break;
    }
    return nullptr;
}

Painter::Area Painter::Measure(const Piece& piece) const {
    constexpr float most = std::numeric_limits<float>::max();
    // Inside out at first, so that the first point sets all four sides. Without vertices it stays
    // so and touches nothing.
    Area area = {most, most, -most, -most};
    for (uint32_t i = 0; i < piece.vertexCount; ++i) {
        Vector3 position = m_Vertices[piece.firstVertex + i].position;
        area.Include({position.x, position.y, position.x, position.y});
    }
    return area;
}

void Painter::Area::Include(const Area& other) {
    left = std::min(left, other.left);
    bottom = std::min(bottom, other.bottom);
    right = std::max(right, other.right);
    top = std::max(top, other.top);
}

// A shared edge is no touch: 0 to 10 and 10 to 20 may change their order.
bool Painter::Area::Touches(const Area& other) const {
    return left < other.right && right > other.left && bottom < other.top && top > other.bottom;
}

// The batch's whole area is a quick first test. Pieces at 0 to 10 and 90 to 100 span 0 to 100, yet
// one at 40 to 50 touches neither, so the pieces are asked one by one.
bool Painter::IsCoveredBy(const Batch& batch, const Piece& piece) const {
    if (!batch.area.Touches(piece.area)) return false;
    for (int i = batch.first; i >= 0; i = m_Pieces[i].next)
        if (m_Pieces[i].area.Touches(piece.area)) return true;
    return false;
}

void Painter::Upload() {
    // Names from another context mean nothing in this one, so all three objects are made anew.
    // They stay bound afterwards, and the uploads below rely on that: code that binds another
    // vertex array or array buffer must put these back.
    if (m_Context != Device::GetContext()) {
        m_Context = Device::GetContext();
        glGenVertexArrays(1, &m_Array);
        glGenBuffers(1, &m_VertexBuffer);
        glGenBuffers(1, &m_IndexBuffer);
        glBindVertexArray(m_Array);
        glBindBuffer(GL_ARRAY_BUFFER, m_VertexBuffer);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_IndexBuffer);
        auto describe = [](unsigned place, int count, size_t offset) {
            glEnableVertexAttribArray(place);
            glVertexAttribPointer(place, count, GL_FLOAT, GL_FALSE, sizeof(Vertex), reinterpret_cast<void*>(offset));
        };
        // The places 0, 1 and 2 are those that Shader::WriteVertexStage declares.
        describe(0, 3, offsetof(Vertex, position));
        describe(1, 2, offsetof(Vertex, coordinates));
        describe(2, 4, offsetof(Vertex, color));
    }
    // New storage each time, so that nobody waits for what is still being drawn.
    glBufferData(GL_ARRAY_BUFFER, m_Vertices.size() * sizeof(Vertex), m_Vertices.data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, m_Ordered.size() * sizeof(uint32_t), m_Ordered.data(), GL_STREAM_DRAW);
}

} // namespace Engine
