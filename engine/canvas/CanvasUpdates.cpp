/*
 * Gathers the elements that asked for a rebuild and serves each of them once per run, parents
 * before their children. Requests collect in a waiting list; a run swaps that list out, takes all
 * of it through one phase after the other and then tells every element still there that the pass
 * is complete. Layouts run before graphics, so graphics asked for during the layout pass are still
 * served in the same run.
 */
#include "engine/canvas/CanvasUpdates.h"

#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <vector>

namespace Engine {

namespace {

struct Entry {
    Ref<CanvasElement> element;
    int depth = 0; // in the hierarchy: parents come first
};

class Pass {
public:
    void Add(CanvasElement& element) {
        // Only the waiting list is searched: an element that is being rebuilt right now may ask
        // again and is then served by the next run.
        for (const Entry& entry : m_Waiting)
            if (entry.element == &element) return;
        m_Waiting.push_back({&element});
    }
    // Blanks the entries and erases none, because it may be called from inside ForEach, whose loop
    // over m_Running must stay valid.
    void Remove(const CanvasElement& element) {
        for (auto* list : {&m_Waiting, &m_Running})
            for (Entry& entry : *list)
                if (entry.element == &element) entry.element = nullptr;
    }
    void Run(std::initializer_list<RebuildPhase> phases, void (CanvasElement::*complete)()) {
        if (m_Waiting.empty()) return;
        m_Running.clear();
        m_Running.swap(m_Waiting);
        // The depth is taken now and not in Add, as objects may have moved in the hierarchy since
        // the request.
        for (Entry& entry : m_Running)
            entry.depth = FindDepth(entry.element.Get());
        // Stable, so that elements of equal depth keep the order in which they asked.
        std::stable_sort(m_Running.begin(), m_Running.end(),
                         [](const Entry& a, const Entry& b) { return a.depth < b.depth; });
        for (RebuildPhase phase : phases)
            ForEach([phase](CanvasElement& element) { element.Rebuild(phase); });
        ForEach([complete](CanvasElement& element) { (element.*complete)(); });
    }

private:
    static int FindDepth(const CanvasElement* element) {
        const auto* component = dynamic_cast<const Component*>(element);
        int depth = 0;
        for (SceneObject* object = component ? &component->GetObject() : nullptr; object; object = object->GetParent())
            ++depth;
        return depth;
    }
    template <class Call>
    void ForEach(Call call) {
        for (const Entry& entry : m_Running) {
            CanvasElement* element = entry.element.Get();
            if (!element) continue;
            try {
                call(*element);
            } catch (...) {
                Log::CurrentException("An element in the canvas's update");
            }
        }
    }

    std::vector<Entry> m_Waiting, m_Running;
};

struct Passes {
    Pass layout, graphics;
};
Static<Passes> s_Passes;

} // namespace

void CanvasUpdates::RequestLayout(CanvasElement& element) {
    s_Passes->layout.Add(element);
}

void CanvasUpdates::RequestGraphics(CanvasElement& element) {
    s_Passes->graphics.Add(element);
}

void CanvasUpdates::Cancel(CanvasElement& element) {
    s_Passes->layout.Remove(element);
    s_Passes->graphics.Remove(element);
}

void CanvasUpdates::Run() {
    s_Passes->layout.Run({RebuildPhase::PreLayout, RebuildPhase::Layout, RebuildPhase::PostLayout},
                         &CanvasElement::OnLayoutCompleted);
    s_Passes->graphics.Run({RebuildPhase::Graphics}, &CanvasElement::OnGraphicsCompleted);
}

} // namespace Engine
