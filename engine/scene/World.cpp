/*
 * Drives the life of components: wakes and starts them, calls their hooks, runs their routines and
 * ends them. It all works on one shared Life, whose lists are filled by SwitchOn, Start and
 * Destroy and worked off by RunStarts, RunRoutines and DestroyGoing. Hooks may create, switch or
 * destroy things while a list is being walked, so the walks go by index and dead entries stay in
 * place for a while. Ending has two stages: EndLife runs the last hooks and marks things as gone,
 * and DestroyGoing frees the memory once no hook or routine is under way.
 */
#include "engine/scene/World.h"

#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/base/Time.h"
#include "engine/data/ClassInfo.h"
#include "engine/scene/Transform.h"

#include <algorithm>

namespace Engine {

class RunningRoutine final : public Object {
public:
    Component* owner = nullptr; // none once it was stopped
    Routine routine;
    std::string name;
    // The frame in which its last stretch ended; RunRoutines compares it so that a wait for the
    // next frame isn't over in the same one.
    int64_t waitingSince = 0;
    // Set during a stretch and also while its wait is being asked, since in both cases the routine
    // must not be cleared.
    bool isRunning = false;

    void Stop() {
        owner = nullptr;
        ForgetReferences();
        if (!isRunning) routine = {}; // else it ends after its present stretch
    }
};

namespace {

// The update lists hold plain pointers. That works because a dead component keeps its memory until
// DestroyGoing has taken it out of them.
struct Life {
    // In the order of creation. Components that are gone are taken out when the frame's destruction is over.
    std::vector<Component*> updated, updatedLate, steppedByPhysics;
    std::vector<Ref<Component>> waitingForStart, beingStarted;
    std::vector<std::unique_ptr<RunningRoutine>> routines;
    // The first list takes new requests, the second holds the batch being ended, so a hook can ask
    // for more without disturbing the walk. The components below have the same pair.
    std::vector<Ref<SceneObject>> goingObjects, objectsToEnd;
    std::vector<Ref<Component>> goingComponents, componentsToEnd;
    std::vector<SceneObject*> ending; // with all below them; a hook that ends another one adds to it, and clears up
    // What is dead, until nothing of it can be running any more.
    std::vector<std::unique_ptr<SceneObject>> deadObjects, beingFreed;
    std::vector<SceneObject*> withDeadComponents;
    int64_t lastNumber = 0;
    // The frame in which a component was last created or the dead were last cleared away.
    int64_t lastChange = 0;
    // Time that has passed but is not yet used up by physics steps.
    double physicsTime = 0.0;
    bool isQuitting = false;
    bool isEnding = false; // everything is being destroyed, and nothing new comes to life
};
Static<Life> s_Life;

std::string NameForLog(const Component& component, const char* hook) {
    return Text::Format("{0} of '{1}', {2}", component.GetClass().GetName(), component.GetObject().GetPath(), hook);
}

// An exception ends only the call it came from; the game goes on.
template <class Call>
void Guard(Component& component, const char* hook, Call call) {
    try {
        call();
    } catch (...) {
        Log::CurrentException(NameForLog(component, hook));
    }
}

} // namespace

// Creation happens once in a component's life, at its first switching on; later calls only enable
// it again. It enters the update lists before its hook runs, so it stands ahead of whatever the
// hook itself creates.
void World::SwitchOn(Component& component) {
    if (component.m_IsGone || component.m_IsRunning) return;
    Life& life = *s_Life;
    if (!component.m_IsCreated) {
        if (life.isEnding) return;
        component.m_IsCreated = true;
        component.m_Number = ++life.lastNumber;
        life.lastChange = Time::Frame();
        const ClassInfo& type = component.GetClass();
        if (type.Overrides(Hook::Update)) life.updated.push_back(&component);
        if (type.Overrides(Hook::LateUpdate)) life.updatedLate.push_back(&component);
        if (type.Overrides(Hook::PhysicsStep)) life.steppedByPhysics.push_back(&component);
        Guard(component, "created", [&] { component.OnCreated(); });
    }
    // The hook may have switched off or destroyed it, or have switched it on itself.
    if (!component.m_IsEnabled || !component.GetObject().IsActive() || component.m_IsGone || component.m_IsRunning)
        return;
    // Set before the hook, so that a hook that switches the component off gets a proper
    // OnDisabled, and a nested SwitchOn returns at once.
    component.m_IsRunning = true;
    Guard(component, "enabled", [&] { component.OnEnabled(); });
    // The waiting mark keeps a component that goes off and on again before its start from being
    // queued twice.
    if (component.m_IsRunning && !component.m_IsStarted && !component.m_IsWaitingForStart) {
        component.m_IsWaitingForStart = true;
        life.waitingForStart.push_back(&component);
    }
}

void World::SwitchOff(Component& component) {
    if (!component.m_IsRunning) return;
    // Cleared first, so that switching off again from within the hook does nothing.
    component.m_IsRunning = false;
    Guard(component, "disabled", [&] { component.OnDisabled(); });
}

void World::RunStarts() {
    Life& life = *s_Life;
    // A start hook may switch on further components; they are started in a new round before this
    // call returns.
    while (!life.waitingForStart.empty()) {
        life.beingStarted.clear();
        life.beingStarted.swap(life.waitingForStart);
        std::sort(life.beingStarted.begin(), life.beingStarted.end(), [](const auto& a, const auto& b) {
            // References that became empty while waiting go to the end. The sort needs this
            // consistent order, and must not look into them.
            if (!a || !b) return bool(a) && !b;
            const int orderA = a->GetClass().GetStartOrder(), orderB = b->GetClass().GetStartOrder();
            return orderA != orderB ? orderA < orderB : a->m_Number < b->m_Number;
        });
        for (size_t i = 0; i < life.beingStarted.size(); ++i) {
            // Read anew for each entry, since a start hook earlier in this round may have ended
            // the component.
            Component* component = life.beingStarted[i].Get();
            if (!component) continue;
            // Cleared even if the start is put off now, or SwitchOn would never queue the
            // component again.
            component->m_IsWaitingForStart = false;
            if (!component->m_IsRunning || component->m_IsStarted) continue; // it comes back when it is switched on
            component->m_IsStarted = true;
            Guard(*component, "started", [&] { component->OnStarted(); });
        }
    }
}

void World::RunUpdates() {
    auto& updated = s_Life->updated;
    // The count is taken beforehand, so components created by these hooks wait for the next pass.
    // Ended ones are still in the list but no longer running.
    for (size_t i = 0, count = updated.size(); i < count; ++i) {
        Component* component = updated[i];
        if (component->m_IsRunning && component->m_IsStarted)
            Guard(*component, "update", [&] { component->OnUpdate(); });
    }
}

void World::RunPhysicsSteps() {
    Life& life = *s_Life;
    life.physicsTime += Time::Delta();
    // With a step of 0.25 and 0.625 saved up, this runs twice and keeps 0.125 for the next frame.
    // Routines that wait for physics get their turn after the hooks of each step.
    while (life.physicsTime >= Time::PhysicsStep) {
        life.physicsTime -= Time::PhysicsStep;
        for (size_t i = 0, count = life.steppedByPhysics.size(); i < count; ++i) {
            Component* component = life.steppedByPhysics[i];
            if (component->m_IsRunning && component->m_IsStarted)
                Guard(*component, "physics step", [&] { component->OnPhysicsStep(); });
        }
        RunRoutines(WaitPhase::Physics);
    }
}

void World::RunLateUpdates() {
    auto& updated = s_Life->updatedLate;
    for (size_t i = 0, count = updated.size(); i < count; ++i) {
        Component* component = updated[i];
        if (component->m_IsRunning && component->m_IsStarted)
            Guard(*component, "late update", [&] { component->OnLateUpdate(); });
    }
}

// --- Routines

RoutineHandle::RoutineHandle(RunningRoutine* routine) : m_Routine(routine) {}

// A routine that is merely waiting counts as running here, unlike RunningRoutine::isRunning.
bool RoutineHandle::IsRunning() const {
    return bool(m_Routine);
}

namespace {

// False when the routine has ended.
bool Resume(RunningRoutine& running) {
    // Stays false if the stretch throws, so an exception ends the routine.
    bool isGoingOn = false;
    running.isRunning = true;
    try {
        isGoingOn = running.routine.Advance();
    } catch (...) {
        std::string where = running.owner ? NameForLog(*running.owner, "routine") : std::string("A stopped routine");
        Log::CurrentException(running.name.empty() ? where : where + " " + running.name);
    }
    // Must come before Stop below, which clears the routine only when this is false.
    running.isRunning = false;
    running.waitingSince = Time::Frame();
    // The owner is none if the routine was stopped during its own stretch. Stop had to leave it
    // whole then, and the second call below clears it.
    if (isGoingOn && running.owner) return true;
    running.Stop();
    return false;
}

} // namespace

// Runs the first stretch before it returns. A routine that ends within it gives back an empty
// handle.
RoutineHandle World::Start(Component& owner, Routine routine, std::string_view name) {
    if (!owner.GetObject().IsActive() || owner.m_IsGone) {
        Log::Error("{0}: a routine can't start on an object that is switched off.", NameForLog(owner, "routine"));
        return {};
    }
    auto running = std::make_unique<RunningRoutine>();
    running->owner = &owner;
    running->routine = std::move(routine);
    running->name = name;
    // The reference stays good when the list grows, because the list holds pointers. The routine
    // is listed before it runs, so that it can already be stopped by owner or name during its
    // first stretch.
    RunningRoutine& started = *running;
    s_Life->routines.push_back(std::move(running));
    return Resume(started) ? RoutineHandle(&started) : RoutineHandle();
}

void World::RunRoutines(WaitPhase phase) {
    auto& routines = s_Life->routines;
    const int64_t frame = Time::Frame();
    // Routines started during this pass lie beyond the count and are left for a later one.
    for (size_t i = 0, count = routines.size(); i < count; ++i) {
        RunningRoutine& running = *routines[i];
        if (!running.owner || running.isRunning) continue;
        Wait* wait = running.routine.GetWait();
        if (!wait || wait->GetPhase() != phase) continue;
        // A wait that began in frame 10 is skipped in frame 10 and asked in frame 11. Other phases
        // may follow within the same frame.
        if (phase == WaitPhase::Frame && running.waitingSince >= frame) continue;
        bool isOver = true;       // also when what it waits for is gone, and asking fails
        running.isRunning = true; // or stops it
        Guard(*running.owner, "wait of a routine", [&] { isOver = wait->IsOver(); });
        running.isRunning = false;
        // Stopped while its wait was being asked: the mark kept the routine whole, and this second
        // Stop clears it.
        if (!running.owner)
            running.Stop();
        else if (isOver)
            Resume(running);
    }
    // Stopped routines keep their place until here, so that indices stay valid in the passes. One
    // with a stretch still under way is kept.
    if (phase == WaitPhase::EndOfFrame)
        std::erase_if(routines, [](const auto& running) { return !running->owner && !running->isRunning; });
}

template <class Visit>
void World::ForEachRoutineOf(Component& owner, Visit visit) {
    // The size is read anew each time, so routines added during the walk are visited as well.
    auto& routines = s_Life->routines;
    for (size_t i = 0; i < routines.size(); ++i) // ending one runs destructors, which may start others
        if (routines[i]->owner == &owner) visit(*routines[i]);
}

// The pointer is only compared, so none, or a routine of another owner, stops nothing.
void World::Stop(Component& owner, const Object* routine) {
    ForEachRoutineOf(owner, [&](RunningRoutine& running) {
        if (&running == routine) running.Stop();
    });
}
// Stops every routine of the owner with this name; an empty name matches those started without
// one.
void World::StopByName(Component& owner, std::string_view name) {
    ForEachRoutineOf(owner, [&](RunningRoutine& running) {
        if (running.name == name) running.Stop();
    });
}
void World::StopAll(Component& owner) {
    ForEachRoutineOf(owner, [](RunningRoutine& running) { running.Stop(); });
}

// --- The end of objects

void Destroy(SceneObject* object) {
    if (!object || object->m_IsGoing) return;
    object->m_IsGoing = true;
    s_Life->goingObjects.push_back(object);
}

void Destroy(Component* component) {
    if (!component || component->m_IsGoing) return;
    // The other methods take the transform for granted, so it can't be removed by itself.
    if (&component->GetTransform() == component) {
        Log::Error("{0}: an object can't be without its transform; destroy the object.",
                   component->GetObject().GetPath());
        return;
    }
    component->m_IsGoing = true;
    s_Life->goingComponents.push_back(component);
}

void DestroyNow(SceneObject* object) {
    if (object) World::EndLife(*object);
}

void DestroyNow(Component* component) {
    if (component) World::EndLife(*component);
}

void World::EndLife(Component& component) {
    if (component.m_IsGone) return;
    // From here on a Destroy from one of the hooks queues nothing.
    component.m_IsGoing = true;
    SwitchOff(component);
    if (component.m_IsGone) return; // its own hook did it
    component.m_IsGone = true;      // searches leave it out, but references and the hook still see it whole
    // A component that was never woken gets no farewell either.
    if (component.m_IsCreated) Guard(component, "destroyed", [&] { component.OnDestroyed(); });
    StopAll(component);
    component.ForgetReferences();
    // The component stays in its object's list for now, as its own code may be what called this.
    // An object noted twice does no harm.
    s_Life->withDeadComponents.push_back(&component.GetObject());
}

void World::EndLife(SceneObject& object) {
    if (object.m_IsGone) return;
    object.m_IsGoing = true;
    object.m_IsGone = true;
    object.UpdateActivity(); // disables everything below as well

    // What the hooks add now stays asleep and goes along; what they put elsewhere lives on.
    auto& all = s_Life->ending;
    // Calls can nest through hooks and share the list. If the outer call has 3 entries, the inner
    // one starts at 3 and cuts the list back to 3 when it is done.
    const size_t first = all.size();
    all.push_back(&object);
    auto addChildren = [&](const SceneObject& parent) {
        for (const auto& child : parent.m_Children)
            all.push_back(child.get());
    };
    // The list grows while it is walked, so parents get their hooks before their children.
    for (size_t i = first; i < all.size(); ++i) {
        SceneObject& one = *all[i];
        // A hook may have moved this object elsewhere since it was listed; then it lives on, with
        // its children.
        if (!one.IsBelow(object)) continue;
        one.m_IsGone = true;
        // The size is read each time, because a hook may add components to this object.
        for (size_t k = 0; k < one.m_Components.size(); ++k) {
            Component& component = *one.m_Components[k];
            if (component.m_IsGone) continue;
            if (component.m_IsCreated) Guard(component, "destroyed", [&] { component.OnDestroyed(); });
            StopAll(component);
        }
        addChildren(one);
    }
    // The tree is walked again from the top, because the hooks may have changed it. References are
    // dropped only in this second walk, so during the first the hooks can still reach the others
    // through theirs.
    all.resize(first + 1);
    for (size_t i = first; i < all.size(); ++i) {
        SceneObject& one = *all[i];
        one.m_IsGone = true;
        for (const auto& component : one.m_Components) {
            component->m_IsGone = true;
            component->ForgetReferences();
        }
        one.ForgetReferences();
        addChildren(one);
    }
    all.resize(first);
    // Ownership moves to the list of the dead, so pointers to the object hold until DestroyGoing
    // frees it.
    if (auto dead = object.Release()) s_Life->deadObjects.push_back(std::move(dead));
}

void World::DestroyGoing() {
    Life& life = *s_Life;
    while (!life.goingObjects.empty() || !life.goingComponents.empty()) { // hooks may destroy more
        // The swap leaves an empty list for what the hooks destroy meanwhile; the outer loop picks
        // that up.
        life.componentsToEnd.swap(life.goingComponents);
        for (const Ref<Component>& component : life.componentsToEnd)
            if (component) EndLife(*component);
        life.componentsToEnd.clear();
        life.objectsToEnd.swap(life.goingObjects);
        for (const Ref<SceneObject>& object : life.objectsToEnd)
            if (object) EndLife(*object);
        life.objectsToEnd.clear();
    }
    if (life.deadObjects.empty() && life.withDeadComponents.empty()) return;
    life.lastChange = Time::Frame();

    // Nothing of the dead can be running here: no hook, routine or notification is under way.
    auto isGone = [](const Component* component) { return component->m_IsGone; };
    // The lists with plain pointers are cleaned before any component is freed, while m_IsGone can
    // still be read.
    std::erase_if(life.updated, isGone);
    std::erase_if(life.updatedLate, isGone);
    std::erase_if(life.steppedByPhysics, isGone);
    std::erase_if(life.routines, [](const auto& running) { return !running->owner; });
    // Comes before the dead objects are freed, since one of them may be noted here too.
    for (size_t i = 0; i < life.withDeadComponents.size(); ++i)
        std::erase_if(life.withDeadComponents[i]->m_Components,
                      [](const auto& component) { return component->m_IsGone; });
    life.withDeadComponents.clear();
    // Freed from a separate list, so that an object ended by a destructor can be added to
    // deadObjects without touching the one being cleared.
    life.beingFreed.swap(life.deadObjects);
    life.beingFreed.clear();
}

// --- News for everyone

namespace {

// Calls it on all components that have this hook and were created. They stay whole until the frame ends.
template <class Call>
void TellEveryone(Hook hook, Call call) {
    for (Component* component : Scenes::FindAll<Component>())
        if (component->GetClass().Overrides(hook)) call(*component);
}

// An object "Booth" at depth 1, switched off, with components A and B gives "  Booth (off): A, B".
// The mark shows its own switch, so a child of a switched-off parent isn't marked for that. The
// transform is left out, as every object has one.
void PrintBelow(const SceneObject& object, int depth, std::string& text) {
    text += std::string(size_t(depth) * 2, ' ') + object.GetName() + (object.IsActiveSelf() ? "" : " (off)");
    const char* separator = ": ";
    for (const auto& component : object.GetAllComponents()) {
        if (component.get() == &object.GetTransform()) continue;
        text += separator + component->GetClass().GetName();
        separator = ", ";
    }
    text += '\n';
    for (int i = 0; i < object.CountChildren(); ++i)
        PrintBelow(*object.GetChild(i), depth + 1, text);
}

} // namespace

void World::TellPause(bool isPaused) {
    // The state is checked right before each call, because the hook of another component may have
    // ended this one. Being switched off doesn't matter.
    TellEveryone(Hook::ApplicationPause, [&](Component& component) {
        if (!component.m_IsGone && component.m_IsCreated)
            Guard(component, "application pause", [&] { component.OnApplicationPause(isPaused); });
    });
    PauseTold().Raise(isPaused);
}

Event<bool>& World::PauseTold() {
    static Static<Event<bool>> event;
    return *event;
}

void World::TellFocus(bool hasFocus) {
    TellEveryone(Hook::ApplicationFocus, [&](Component& component) {
        if (!component.m_IsGone && component.m_IsCreated)
            Guard(component, "application focus", [&] { component.OnApplicationFocus(hasFocus); });
    });
}

void World::TellCameraRendered(SceneObject& object) {
    for (size_t i = 0; i < object.m_Components.size(); ++i) {
        Component& component = *object.m_Components[i];
        // Asks for running but not for started, so this hook can come before OnStarted.
        if (component.m_IsRunning && component.GetClass().Overrides(Hook::CameraRendered))
            Guard(component, "camera rendered", [&] { component.OnCameraRendered(); });
    }
}

void World::TellLoaded(Component& component) {
    Guard(component, "loaded", [&] { component.OnLoaded(); });
}

// Neither created nor running is asked for, so components that are still asleep hear of it too.
void World::TellParentChanged(SceneObject& object, Keep keep) {
    for (size_t i = 0; i < object.m_Components.size(); ++i) {
        Component& component = *object.m_Components[i];
        if (!component.m_IsGone) Guard(component, "parent changed", [&] { component.OnParentChanged(keep); });
    }
}

void World::TellChildrenChanged(SceneObject& object) {
    for (size_t i = 0; i < object.m_Components.size(); ++i) {
        Component& component = *object.m_Components[i];
        if (!component.m_IsGone) Guard(component, "children changed", [&] { component.OnChildrenChanged(); });
    }
}

void World::Quit() {
    if (s_Life->isQuitting) return;
    // Set before the hooks, so a second Quit from one of them returns at once.
    s_Life->isQuitting = true;
    TellEveryone(Hook::ApplicationQuit, [&](Component& component) {
        if (!component.m_IsGone && component.m_IsCreated)
            Guard(component, "application quit", [&] { component.OnApplicationQuit(); });
    });
    // Set after the quit hooks, which may still bring things to life. From here on SwitchOn
    // refuses components that were never created.
    s_Life->isEnding = true;
    // The home scene goes last, so its objects are still there for the final hooks of the others.
    for (Scene* scene : Scenes::GetAll())
        if (scene != &Scenes::GetHome()) Scenes::Unload(*scene);
    Scenes::FinishUnloads();
    DestroyGoing();
    Scene& home = Scenes::GetHome();
    // The last object is looked up anew each time, since hooks may add or end top-level objects
    // here.
    while (!home.m_Objects.empty())
        EndLife(*home.m_Objects.back());
    DestroyGoing();
}

bool World::IsQuitting() {
    return s_Life->isQuitting;
}

// Two changes within one frame give the same number.
int64_t World::GetLastChange() {
    return s_Life->lastChange;
}

// Each object has exactly one transform, so counting these counts the objects.
int World::CountObjects() {
    return int(Scenes::FindAll<Transform>().size());
}

std::string World::Print() {
    std::string text;
    for (Scene* scene : Scenes::GetAll()) {
        text += "Scene " + scene->GetName() + '\n';
        for (const auto& object : scene->GetObjects())
            PrintBelow(*object, 1, text);
    }
    return text;
}

} // namespace Engine
