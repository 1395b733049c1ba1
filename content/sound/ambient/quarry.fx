# The quarry: wind on each of its steps, and somebody still works in the pit.

effect quarry kind=air loop=25 loudness=-38 room=18 seconds=1.6
  noise volume=0>0.6@4>0.35@8>0.7@13>0@20 band=380>620@6>400@13 sharp=0.7 pan=-30             # wind above, and wind in the pit
  noise volume=0>0.5@6>0.65@10>0@18 band=700>480@8>760@16 sharp=0.7 pan=30 at=12.5
  noise times=5 volume=0>0.8@0.5>0.3@1.2>0@2.6 band=2600 sharp=0.6 gain=-17                    # dust blows over an edge
  ring  times=14 pitch=1500 partials=1,1.47,2.3 ring=0.05 gain=-26 pan=45                      # small stones that roll and stop
  tone  wave=saw pitch=587>659@0.25>560@0.7 vibrato=27 depth=0.04 volume=0>0.8@0.08>0.5@0.5>0@0.72 band=1300 gain=-11 pan=-50 at=3.2   # a dry pulley squeaks
  tone  wave=saw pitch=560>640@0.3>540@0.8 vibrato=25 depth=0.04 volume=0>0.7@0.1>0.5@0.5>0@0.8 band=1250 gain=-12 pan=-50 at=4.6
  tone  wave=saw pitch=587>659@0.25>560@0.7 vibrato=27 depth=0.04 volume=0>0.8@0.08>0.5@0.5>0@0.72 band=1300 gain=-13 pan=-50 at=6
  ring  pitch=988 partials=1,2.76,5.4 ring=0.35 gain=-21 pan=38 at=11.3                        # a hammer on the other side: three blows, and a pause
  ring  pitch=988 partials=1,2.76,5.4 ring=0.35 gain=-22 pan=38 at=12.5
  ring  pitch=988 partials=1,2.76,5.4 ring=0.35 gain=-21 pan=38 at=13.7
  ring  pitch=988 partials=1,2.76,5.4 ring=0.35 gain=-23 pan=38 at=20.4
