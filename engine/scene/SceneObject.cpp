/*
 * Builds the tree of scene objects and keeps it consistent. An object is owned by its parent's
 * list of children or, at the top level, by its scene's list; Release takes it out of one and
 * Adopt or the scene's list takes it in. After each change of place, scene or own switch,
 * UpdateActivity works out whether the object is active and passes a change on to its components
 * through World, then to its children. Copies are built without a scene, so they stay inactive
 * until they are placed and UpdateActivity is called.
 */
#include "engine/scene/SceneObject.h"

#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/base/Value.h"
#include "engine/data/ClassInfo.h"
#include "engine/data/FieldType.h"
#include "engine/scene/Transform.h"
#include "engine/scene/World.h"

#include <algorithm>

namespace Engine {

namespace {
// Children whose activity is being brought up to date, of all levels on top of one another; kept to allocate nothing.
Static<std::vector<Ref<SceneObject>>> s_BeingUpdated;

// A long name needs memory of its own. That of objects which are gone serves the next ones: every glide makes one.
constexpr size_t NameRoom = 64, MostSpareNames = 32;
// Strings kept for their memory alone; what they contain is overwritten by the next name.
std::vector<std::string> s_SpareNames;

std::string MakeName(std::string_view name) {
    std::string made;
    // A short name fits into the string's own buffer and leaves the spares for those that need
    // them.
    if (name.size() > made.capacity() && !s_SpareNames.empty()) {
        made = std::move(s_SpareNames.back());
        s_SpareNames.pop_back();
    }
    if (name.size() > made.capacity()) made.reserve(NameRoom);
    // Assigning copies the characters into the room already there, where a move would replace it.
    made = name;
    return made;
}
} // namespace

SceneObject::SceneObject(std::string_view name) : m_Name(MakeName(name)) {
    // Each object has its transform from the start, so m_Transform is never null afterwards.
    // Attach runs no hooks, which matters because the object has no owner yet.
    m_Transform = static_cast<Transform*>(&Attach(ClassOf<Transform>()));
}

SceneObject::~SceneObject() {
    if (m_Name.capacity() >= NameRoom && s_SpareNames.size() < MostSpareNames)
        s_SpareNames.push_back(std::move(m_Name));
}

SceneObject& SceneObject::Create(std::string_view name, SceneObject* parent) {
    std::unique_ptr<SceneObject> object(new SceneObject(name));
    SceneObject& created = *object;
    if (parent) {
        parent->Adopt(std::move(object));
    } else {
        Scene& home = Scenes::GetHome();
        home.m_Objects.push_back(std::move(object));
        created.SetScene(&home);
    }
    // Comes last, as hooks may run here and need the parent and the scene to be set.
    created.UpdateActivity();
    return created;
}

std::string SceneObject::GetPath() const {
    // Built from the top down: C below B below A gives "A/B/C". The scene's name isn't part of it.
    return m_Parent ? m_Parent->GetPath() + "/" + m_Name : m_Name;
}

void SceneObject::SetLayerWithChildren(int layer) {
    m_Layer = layer;
    for (const auto& child : m_Children)
        child->SetLayerWithChildren(layer);
}

// --- Being switched on and off

void SceneObject::SetActive(bool isActive) {
    if (m_IsActiveSelf == isActive) return;
    m_IsActiveSelf = isActive;
    UpdateActivity();
}

void SceneObject::UpdateActivity() {
    // The parent's combined state is enough, since it already takes in everything above it. A
    // parent must therefore be updated before its children.
    const bool isActive =
        m_IsActiveSelf && !m_IsGone && m_Scene && !m_Scene->IsGoing() && (!m_Parent || m_Parent->m_IsActive);
    // No change here means none below either, so the whole branch can be skipped.
    if (isActive == m_IsActive) return;
    m_IsActive = isActive;
    // If a hook turns the activity back, the nested call has dealt with the components itself, and
    // this loop must not go on with the old state.
    for (size_t i = 0; i < m_Components.size() && m_IsActive == isActive; ++i) { // a hook may add some, or turn it back
        if (isActive) {
            World::SwitchOn(*m_Components[i]);
        } else {
            World::SwitchOff(*m_Components[i]);
            // Routines end with the object's activity; Component::SetEnabled asks only for
            // SwitchOff.
            World::StopAll(*m_Components[i]);
        }
    }
    auto& beingUpdated = *s_BeingUpdated;
    // The vector serves as a stack. A parent with three children uses places 0 to 2; if the first
    // child has two of its own, they take 3 and 4 and are cut off again before the second child's
    // turn. Indices are used because deeper calls can move the contents.
    const size_t first = beingUpdated.size();
    for (const auto& child : m_Children)
        beingUpdated.push_back(child.get());
    // A hook may have destroyed a child since the list was made; its reference then reads as null.
    for (size_t i = first, end = beingUpdated.size(); i < end; ++i)
        if (SceneObject* child = beingUpdated[i].Get()) child->UpdateActivity();
    beingUpdated.resize(first);
}

// --- Family

const std::vector<std::unique_ptr<SceneObject>>& SceneObject::Siblings() const {
    // For an object with neither parent nor scene, such as a copy that isn't placed yet.
    static const std::vector<std::unique_ptr<SceneObject>> none;
    return m_Parent ? m_Parent->m_Children : m_Scene ? m_Scene->m_Objects : none;
}

SceneObject* SceneObject::GetChild(int index) const {
    return index >= 0 && index < CountChildren() ? m_Children[index].get() : nullptr;
}

int SceneObject::GetPlace() const {
    const auto& siblings = Siblings();
    auto place = std::find_if(siblings.begin(), siblings.end(), [&](const auto& one) { return one.get() == this; });
    return int(place - siblings.begin());
}

void SceneObject::SetPlace(int place) {
    auto& siblings = const_cast<std::vector<std::unique_ptr<SceneObject>>&>(Siblings());
    if (siblings.empty()) return;
    auto from = siblings.begin() + GetPlace();
    auto to = siblings.begin() + std::clamp(place, 0, int(siblings.size()) - 1);
    // The objects between the two places keep their order. In A B C D, moving A to place 2 gives B
    // C A D, and moving D to place 1 gives A D B C.
    if (from < to)
        std::rotate(from, from + 1, to + 1);
    else
        std::rotate(to, from, from + 1);
    if (m_Parent && from != to) World::TellChildrenChanged(*m_Parent);
}

bool SceneObject::IsBelow(const SceneObject& other) const {
    // Starts with the object itself, so it counts as below itself; SetParent relies on this to
    // refuse an object as its own parent.
    for (const SceneObject* object = this; object; object = object->m_Parent)
        if (object == &other) return true;
    return false;
}

SceneObject& SceneObject::Adopt(std::unique_ptr<SceneObject> child) {
    SceneObject& adopted = *child;
    adopted.m_Parent = this;
    m_Children.push_back(std::move(child));
    adopted.SetScene(m_Scene);
    return adopted;
}

// Hands the ownership to the caller, who must give it to a new list or the object is destroyed.
// The scene stays as it was until SetScene is called; null means that no list held the object.
std::unique_ptr<SceneObject> SceneObject::Release() {
    auto& siblings = const_cast<std::vector<std::unique_ptr<SceneObject>>&>(Siblings());
    auto place = std::find_if(siblings.begin(), siblings.end(), [&](const auto& one) { return one.get() == this; });
    if (place == siblings.end()) return nullptr;
    std::unique_ptr<SceneObject> released = std::move(*place);
    siblings.erase(place);
    m_Parent = nullptr;
    return released;
}

void SceneObject::SetScene(Scene* scene) {
    // Stopping here is right only because children always share their parent's scene, which Adopt
    // sees to.
    if (m_Scene == scene) return;
    m_Scene = scene;
    for (const auto& child : m_Children)
        child->SetScene(scene);
}

void SceneObject::SetParent(SceneObject* parent, Keep keep) {
    // A loop in the tree would leave its objects owning one another and make GetPath and IsBelow
    // run without end.
    if (parent && parent->IsBelow(*this)) {
        Log::Error("'{0}' can't be put below itself.", GetPath());
        return;
    }
    if (parent && parent->m_IsGone) {
        Log::Error("'{0}' can't be put below '{1}', which is gone.", GetPath(), parent->GetPath());
        return;
    }
    if (m_IsGone) return;
    Transform& transform = *m_Transform;
    // Read before the move, because the same local values mean another place in the world under a
    // new parent.
    const Vector3 position = transform.GetPosition(), angles = transform.GetAngles(), scale = transform.GetScale();
    const Ref<SceneObject> formerParent = m_Parent;
    // Without a parent there is still work to do if the object is at the top of another scene: it
    // moves to the home scene.
    if (parent != m_Parent || (!parent && m_Scene != &Scenes::GetHome())) {
        auto self = Release();
        if (parent) {
            parent->Adopt(std::move(self));
        } else {
            Scene& home = Scenes::GetHome();
            home.m_Objects.push_back(std::move(self));
            SetScene(&home);
        }
        transform.MarkMoved();
    }
    // Keep::Local matches neither branch: the local values stay, so the object may jump in the
    // world.
    if (keep == Keep::World) {
        transform.SetScale(scale);
        transform.SetAngles(angles);
        transform.SetPosition(position);
    } else if (keep == Keep::Nothing) {
        transform.SetLocalPosition({});
        transform.SetLocalAngles({});
        transform.SetLocalScale({1, 1, 1});
    }
    if (formerParent != m_Parent) {
        World::TellParentChanged(*this, keep);
        // The hooks just called may have destroyed the former parent, hence the reference instead
        // of a plain pointer.
        if (formerParent) World::TellChildrenChanged(*formerParent);
        if (m_Parent) World::TellChildrenChanged(*m_Parent);
    }
    // The new parent or scene may differ in activity from the old one, so the object can be
    // switched on or off by the move.
    UpdateActivity();
}

SceneObject* SceneObject::FindChild(std::string_view path) const {
    size_t end = path.find('/');
    std::string_view name = path.substr(0, end);
    for (const auto& child : m_Children) {
        if (child->m_Name != name) continue;
        if (end == std::string_view::npos) return child.get();
        // Siblings may share a name. For "A/B", a first A without a B is passed over and the next
        // A is tried.
        if (SceneObject* found = child->FindChild(path.substr(end + 1))) return found;
    }
    return nullptr;
}

// Goes depth first and includes the object itself, so a match deep in the first child comes before
// the second child.
SceneObject* SceneObject::FindBelow(std::string_view name) const {
    if (m_Name == name) return const_cast<SceneObject*>(this);
    for (const auto& child : m_Children)
        if (SceneObject* found = child->FindBelow(name)) return found;
    return nullptr;
}

// --- Components

const ClassInfo& SceneObject::FindClassOf(const std::type_info& type) {
    return ClassRegistry::Get(type);
}

Component& SceneObject::Attach(const ClassInfo& type) {
    std::unique_ptr<Object> made = type.Create();
    Component* component = dynamic_cast<Component*>(made.get());
    if (!component) throw std::logic_error("'" + type.GetName() + "' isn't a component that can be made.");
    // Until the cast has succeeded, made owns the object and frees it if the exception is thrown;
    // from here on the component list takes over.
    made.release();
    component->m_Object = this;
    component->m_Class = &type;
    m_Components.emplace_back(component);
    return *component;
}

Component& SceneObject::AddComponent(const ClassInfo& type) {
    Component& component = Attach(type);
    // Loaded comes before switched on, the same order as for copies.
    World::TellLoaded(component);
    if (m_IsActive) World::SwitchOn(component);
    return component;
}

bool SceneObject::SendMessage(std::string_view method, const Value& argument) {
    bool isHeard = false;
    // Goes by index because a called method may add components, which would make iterators
    // invalid; the new ones are then asked too.
    for (size_t i = 0; i < m_Components.size(); ++i) {
        Component& component = *m_Components[i];
        if (component.m_IsGone || !component.GetClass().FindMethod(method)) continue;
        // Set before the call, so a method that throws still counts as having heard the message.
        isHeard = true;
        try {
            component.CallByName(method, argument);
        } catch (...) { // ends only this call, like a hook's
            Log::CurrentException(
                Text::Format("{0} of '{1}', message {2}", component.GetClass().GetName(), GetPath(), method));
        }
    }
    if (!isHeard) Log::Warning("Nothing on '{0}' listens to the message '{1}'.", GetPath(), method);
    return isHeard;
}

// --- Copying

SceneObject& SceneObject::Copy(SceneObject* parent, Keep keep) const {
    std::unique_ptr<SceneObject> copy = CopyAsleep();
    SceneObject& created = *copy;
    // Copying a copy adds it again: "Box" becomes "Box(Clone)" and then "Box(Clone)(Clone)".
    created.m_Name += "(Clone)";
    if (keep == Keep::Nothing) {
        created.m_Transform->SetLocalPosition({});
        created.m_Transform->SetLocalAngles({});
        created.m_Transform->SetLocalScale({1, 1, 1});
    }
    if (parent) {
        parent->Adopt(std::move(copy));
    } else {
        Scene& home = Scenes::GetHome();
        home.m_Objects.push_back(std::move(copy));
        created.SetScene(&home);
    }
    if (keep == Keep::World) {
        // Done only after the copy has its parent, since the parent's own transform affects which
        // local values give this place in the world.
        created.m_Transform->SetScale(m_Transform->GetScale());
        created.m_Transform->SetAngles(m_Transform->GetAngles());
        created.m_Transform->SetPosition(m_Transform->GetPosition());
    }
    if (parent) World::TellParentChanged(created, keep);
    created.UpdateActivity();
    return created;
}

// Works in passes over the whole tree: first it makes all objects and components and notes each
// pair in the map, then it copies the fields, then it tells the components that they are loaded.
// Fields come second because one may refer to a part of the tree that is made later.
std::unique_ptr<SceneObject> SceneObject::CopyAsleep() const {
    CopyMap map;
    struct Pair {
        const Component* from;
        Component* to;
    };
    std::vector<Pair> components;
    // A lambda can't name itself, so it is handed to itself as the last argument to call itself
    // for the children.
    auto copyTree = [&](const SceneObject& source, auto& self) -> std::unique_ptr<SceneObject> {
        std::unique_ptr<SceneObject> copy(new SceneObject(source.m_Name));
        copy->m_Tag = source.m_Tag;
        copy->m_Layer = source.m_Layer;
        copy->m_IsActiveSelf = source.m_IsActiveSelf;
        map.Add(source, *copy);
        for (const auto& component : source.m_Components) {
            if (component->m_IsGone) continue;
            // The constructor has already made the copy's transform; attaching another would leave
            // it with two.
            Component& made =
                component.get() == source.m_Transform ? *copy->m_Transform : copy->Attach(component->GetClass());
            made.m_IsEnabled = component->m_IsEnabled;
            map.Add(*component, made);
            components.push_back({component.get(), &made});
        }
        for (const auto& child : source.m_Children)
            if (!child->m_IsGone) copy->Adopt(self(*child, self));
        return copy;
    };
    std::unique_ptr<SceneObject> copy = copyTree(*this, copyTree);
    map.Sort();
    for (const Pair& pair : components)
        pair.from->GetClass().CopyFields(*pair.to, *pair.from, map);
    // A loop of its own, so that a hook which looks at other components of the copy finds their
    // fields filled in.
    for (const Pair& pair : components)
        World::TellLoaded(*pair.to);
    return copy;
}

} // namespace Engine
